// What a skill leaves in the world: it waits, shows, flies or stands, casts skills of its own, and ends. One
// that the client shot has a shooter; one without mirrors a server's, and only shows. The manager pools them.
#pragma once

#include <cstdint>
#include <optional>

#include "ai/BulletSkill.h"
#include "ai/ai.enums.h"
#include "skill/SkillOrigin.h"

namespace zq {

class HostBullet;
struct ZQCsvBullet;

class ZQBullet : public SkillBullet {
 public:
  static constexpr double CONST_CHECKCOLLISION_INTERVAL = 0.5;  // seconds, after a hit
  static constexpr double CONST_FINDRANDOM_RANGE = 8;

  // Where a bullet comes from: its parent bullet, else its shooter.
  struct Launch {
    ZQVector2 source;
    double height = 0;
    ZQVector2 _bornPos, _bornDir;
  };

  ZQBullet() = default;
  virtual ~ZQBullet() = default;
  ZQBullet(const ZQBullet&) = delete;
  ZQBullet& operator=(const ZQBullet&) = delete;

  // For a new life; the shooter is 0 for a server's.
  void reset(std::int64_t id, const ZQCsvBullet& row, int level, std::int64_t shooter);
  // Starts one that the client shot.
  void init(HostBullet& host, const Launch& launch);
  // Starts a server's.
  void init(HostBullet& host);
  void preUpdate() { bCachePos = bCacheDir = false; }
  virtual void update();
  void destroy(bool castDeadSkill = true);
  // The end without dead effect or dead skill.
  void drop() { _bHasDestroyed = true; }
  // Gives back all that it holds of the host.
  void release();

  virtual int getType() const { return EZQBulletType::Bullet; }
  int getSkillCasterType() const;
  std::int64_t getID() const { return _nUniqueID; }
  const ZQCsvBullet& getCsv() const { return *_bulletCsv; }
  std::int64_t getShooterID() const { return _shooter; }
  ZQActor* getShooter() const;
  bool hasDestroyed() const { return _bHasDestroyed; }
  void setTargetID(std::int64_t actor) { _nTargetID = actor; }
  // Of a server's, from its showing.
  void setLifeTime(double seconds) { _fLifeTime = seconds; }

  // Read from the host once a frame, and only when somebody asks.
  ZQVector2 getPos() const { return getCachedPos(); }
  const ZQVector2& getCachedPos() const override;
  ZQVector2 getDir() const { return getCachedDir(); }
  const ZQVector2& getCachedDir() const override;
  double getPosY() const override;
  double getTerrainY() const override;
  void setPos(double x, double height, double z);
  void setDir(const ZQVector2& direction);
  int playEffect(int effect, std::int64_t linkedActor = 0) override;

 protected:
  bool isClientRun() const { return _shooter != 0; }
  // Shows it when its delay is over; whether it shows.
  bool showAfter(double milliseconds);
  // One frame of its life, or its end.
  void live();
  virtual void _updateLogic();
  void _tryCastSkill(int skill);

  BulletSkill _bulletSkill{*this};

 private:
  std::int64_t findTraceTarget(const ZQVector2& start) const;
  void present();
  void _load();
  void _startMove();
  void checkCollision();
  void stopKeepEffect();

  std::int64_t _nUniqueID = 0, _shooter = 0, _nTargetID = 0;
  const ZQCsvBullet* _bulletCsv = nullptr;
  int _iBulletLevel = 1;
  HostBullet* _host = nullptr;
  double _fInitTime = 0, _fShowTime = 0, _fLifeTime = 0;
  std::optional<double> _checkCollisionTime;  // of the last hit
  int _iKeepEffectInstanceID = 0;
  bool _bIsLoaded = false, _bHasMoved = false, _bHasDestroyed = false;
  mutable bool bCachePos = false, bCacheDir = false;
  mutable ZQVector2 _vCachedPos, _vCachedDir;
};

}  // namespace zq
