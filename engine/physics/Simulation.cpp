/*
 * Runs Bullet for the bodies and walls of the game and tells colliders when they begin to touch. A
 * wall is either a part of the compound shape of the body that carries it or a static solid by
 * itself. Refresh and Remove sort that out and mark bodies as outdated, and the next Prepare
 * rebuilds those. Step prepares each body and looks ahead along its way, lets Bullet advance,
 * takes the poses back and gathers the contacts. TellContacts and Show work from what the last
 * Step left.
 */
#include "engine/physics/Simulation.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/time/Time.h"

namespace {
btVector3 ToBullet(const Vec3& v) {
    return {v.x, v.y, v.z};
}
btQuaternion ToBullet(const Quat& q) {
    return {q.x, q.y, q.z, q.w};
}
Vec3 FromBullet(const btVector3& v) {
    return {v.x(), v.y(), v.z()};
}
Quat FromBullet(const btQuaternion& q) {
    return Normalize(Quat(q.w(), q.x(), q.y(), q.z()));
}

bool IsRound(const Shape& shape) {
    return shape.radius > 0;
}

// Bullet counts a capsule's height between the centers of its round ends, so 2 from tip to tip
// with a radius of 0.5 makes 1. The user pointer is how ColliderOf gets from a contact back to the
// collider.
std::unique_ptr<btCollisionShape> MakeShape(const Shape& shape, const Collider& collider) {
    constexpr float Thinnest = 0.001f;
    std::unique_ptr<btCollisionShape> made;
    if (!IsRound(shape)) {
        made = std::make_unique<btBoxShape>(ToBullet(glm::max(shape.core, Vec3(Thinnest))));
    } else if (shape.core.y > 0) {
        made = std::make_unique<btCapsuleShape>(shape.radius, shape.core.y * 2);
    } else {
        made = std::make_unique<btSphereShape>(shape.radius);
    }
    made->setUserPointer(const_cast<Collider*>(&collider));
    return made;
}

Shape Shrunk(const Shape& shape, float by) {
    if (IsRound(shape)) return {shape.center, shape.rotation, shape.core, std::max(shape.radius - by, 0.0f)};
    return {shape.center, shape.rotation, glm::max(shape.core - by, Zero), 0};
}

// An eighth of the box around the shape, since half sizes are multiplied. It weighs the parts of a
// body against each other in Rebuild, where the factor cancels out.
float Volume(const Shape& shape) {
    const Vec3 size = shape.core + shape.radius;
    return size.x * size.y * size.z;
}

// A quaternion and its negative are the same turn, hence the absolute value. The bound of 1 -
// 0.000001 lets about 0.16 degrees pass.
bool IsSame(const Shape& a, const Shape& b) {
    constexpr float Rounding = 1e-4f;  // of poses that went through a parent and back
    return Distance(a.center, b.center) < Rounding && Distance(a.core, b.core) < Rounding &&
           std::abs(a.radius - b.radius) < Rounding &&
           std::abs(glm::dot(a.rotation, b.rotation)) > 1 - Rounding * 0.01f;
}

Collider& ColliderOf(const btCollisionObject& solid, int part) {
    const btCollisionShape* shape = solid.getCollisionShape();
    if (shape->isCompound()) shape = static_cast<const btCompoundShape*>(shape)->getChildShape(std::max(part, 0));
    return *static_cast<Collider*>(shape->getUserPointer());
}

/// A round thing that comes to the rim of a box, level with one of its sides, touches that side. Otherwise whoever runs
/// over flat tiles, or along a wall of blocks, would bump into each seam.
void SmoothSeam(btManifoldPoint& point, const Shape& round, const Shape& box, float side) {
    constexpr float NearlyAhead = 0.7f, Level = 0.03f;
    const Vec3 normal = FromBullet(point.m_normalWorldOnB) * side;  // from the box to the round one
    const Vec3 local = Inverse(box.rotation) * normal;
    const Vec3 steep = glm::abs(local);
    const int axis = steep.x > steep.y ? (steep.x > steep.z ? 0 : 2) : (steep.y > steep.z ? 1 : 2);
    if (steep[axis] < NearlyAhead) return;
    Vec3 outward{0};
    outward[axis] = std::copysign(1.0f, local[axis]);
    outward = box.rotation * outward;
    const float reach = std::abs(Dot(round.rotation * Up, outward)) * round.core.y + round.radius;
    // How far the round one's surface is from the plane of that side. A ball of radius 0.5 with
    // its center 0.49 above is 0.01 deep, level enough, so the normal becomes the side's. At 0.4
    // it is 0.1 deep, a real step, and the point stays as it was.
    const float gap = Dot(round.center - box.center, outward) - box.core[axis] - reach;
    if (gap < -Level) return;
    point.m_normalWorldOnB = ToBullet(outward * side);
    point.m_distance1 = gap;
}

/// Bullet's world, where our table says who meets whom.
class Arena : public btDiscreteDynamicsWorld {
public:
    using btDiscreteDynamicsWorld::btDiscreteDynamicsWorld;

    template <class Visit>
    void ForEachPoint(Visit&& visit) {
        for (int i = 0; i < getDispatcher()->getNumManifolds(); i++) {
            btPersistentManifold& manifold = *getDispatcher()->getManifoldByIndexInternal(i);
            // Backwards, since removing a point puts the last one in its place.
            for (int k = manifold.getNumContacts() - 1; k >= 0; k--) {
                btManifoldPoint& point = manifold.getContactPoint(k);
                Collider& one = ColliderOf(*manifold.getBody0(), point.m_index0);
                Collider& other = ColliderOf(*manifold.getBody1(), point.m_index1);
                if (!visit(point, one, other)) manifold.removeContactPoint(k);
            }
        }
    }

    // Comes between finding the contacts and solving them, so a point removed here exerts no
    // force. Bullet's normal points from the second solid to the first, hence the 1 where the
    // round one is first and the -1 where it is second.
    void performDiscreteCollisionDetection() override {
        btDiscreteDynamicsWorld::performDiscreteCollisionDetection();
        ForEachPoint([](btManifoldPoint& point, const Collider& one, const Collider& other) {
            if (!one.Meets(other)) return false;
            const Shape shape = one.WorldShape(), otherShape = other.WorldShape();
            if (IsRound(shape) && !IsRound(otherShape)) SmoothSeam(point, shape, otherShape, 1);
            if (!IsRound(shape) && IsRound(otherShape)) SmoothSeam(point, otherShape, shape, -1);
            return true;
        });
    }
};

using Solid = btRigidBody;

btRigidBody::btRigidBodyConstructionInfo WithShape(btCollisionShape& shape) {
    return {0, nullptr, &shape};
}
}  // namespace

/// What Bullet knows of a body.
struct SimulatedBody {
    Body& body;
    // Borrows its children from the walls that own them, so once a wall makes a new one, the body
    // must be rebuilt before Bullet steps again.
    btCompoundShape shape{false};
    std::optional<Solid> solid;  // new in each life
    Vec3 middle{0};              // of its mass, relative to the object
    bool outdated = true;        // its colliders have changed
    bool leapt = true;           // put somewhere, rather than moved there
    bool isKinematic = false;
    std::optional<Shape::Touch> stops[3];  // what it would fly through, each on its way along the last

    explicit SimulatedBody(Body& body) : body(body) {}
};

/// What Bullet knows of a collider that stops bodies: a part of a body, or standing by itself.
struct SimulatedWall {
    Ref<Body> carrier;
    Shape shape;  // relative to the carrier, or else in the world
    std::unique_ptr<btCollisionShape> made;
    std::optional<Solid> solid;  // while it stands by itself

    bool HasSizeOf(const Shape& other) const { return shape.core == other.core && shape.radius == other.radius; }
    void Take(const Shape& next, const Collider& collider) {
        if (!made || !HasSizeOf(next)) made = MakeShape(next, collider);
        shape = next;
    }
};

namespace {
// Bullet's origin is the center of mass, so `middle` is turned along and added here, and taken off
// again in Finish. At (3, 0, 0), unturned, with a middle of (0, 1, 0), Bullet gets (3, 1, 0).
btTransform PoseOf(const SimulatedBody& one, const Vec3& position, const Quat& rotation) {
    return btTransform(ToBullet(rotation), ToBullet(position + rotation * one.middle));
}

void TakeApart(btCompoundShape& shape) {
    while (shape.getNumChildShapes() > 0) shape.removeChildShapeByIndex(0);
}

void Weigh(SimulatedBody& one) {
    const float mass = one.body.IsKinematic() ? 0 : std::max(one.body.mass, 0.001f);
    btVector3 inertia(0, 0, 0);
    if (one.shape.getNumChildShapes() == 0) {
        // Two fifths of the mass times the radius squared, so a mass of 2 gives 0.2.
        const float ofBall = 0.4f * 0.25f * mass;  // half a metre wide, for want of a shape
        inertia.setValue(ofBall, ofBall, ofBall);
    } else if (mass > 0) {
        one.shape.calculateLocalInertia(mass, inertia);
    }
    one.solid->setMassProps(mass, inertia);
    one.solid->updateInertiaTensor();
}
}  // namespace

struct Simulation::Contact {
    // Both ids, the lower one in the upper 32 bits, so a pair has the same key whichever way round
    // Bullet names it.
    uint64_t key;
    Collider* one;
    Collider* other;
    Vec3 point, normal;  // away from the other
    int missed = 0;      // steps since they last touched
    bool isNew = true;

    static bool IsBefore(const Contact& a, const Contact& b) { return a.key < b.key; }
    static bool IsSame(const Contact& a, const Contact& b) { return a.key == b.key; }
};

// The order of members counts: the arena points to the four parts above it, so it is built after
// them and destroyed before them.
struct Simulation::Room {
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    Arena arena{&dispatcher, &broadphase, &solver, &configuration};
    std::vector<SimulatedBody*> bodies;
    std::vector<Contact> contacts, before;      // after this step and the last, by key
    std::vector<const SimulatedWall*> carried;  // by the body that is being built
};

Simulation::Simulation() : room(std::make_unique<Room>()) {
    // Now Bullet renews the bounds of solids that are awake, and standing walls sleep, so Stand
    // must do it for a wall that moved.
    room->arena.setForceUpdateAllAabbs(false);
}

Simulation::~Simulation() = default;

void Simulation::Add(Body& body) {
    if (!body.simulated) body.simulated = std::make_shared<SimulatedBody>(body);
    SimulatedBody& one = *body.simulated;
    TakeApart(one.shape);
    one.shape.recalculateLocalAabb();  // or it keeps the size of its last life
    one.solid.emplace(WithShape(one.shape));
    one.outdated = one.leapt = true;
    room->bodies.push_back(&one);
    body.now = body.before = body.shown = {body.transform.Position(), body.transform.Rotation()};
}

void Simulation::Remove(Body& body) {
    SimulatedBody& one = *body.simulated;
    room->arena.removeRigidBody(&*one.solid);
    one.solid.reset();
    std::erase(room->bodies, &one);
}

void Simulation::Follow(Body& body) {
    if (!body.IsLive()) return;
    // What the object shows is no news, so an interpolated body that is only turned stays where it is.
    const Vec3& position = body.transform.Position();
    const Quat& rotation = body.transform.Rotation();
    if (position == body.shown.position && rotation == body.shown.rotation) return;
    // `before` goes along with `now`, so that Show doesn't blend between the old place and the new
    // one.
    if (position != body.shown.position) body.now.position = body.before.position = position;
    if (rotation != body.shown.rotation) body.now.rotation = body.before.rotation = rotation;
    body.shown = {position, rotation};
    body.simulated->leapt = true;
}

void Simulation::Refresh(Collider& collider, Body* body, const Shape& shape) {
    if (collider.GetKind() != Collider::Kind::Wall) return;
    if (!collider.simulated) collider.simulated = std::make_shared<SimulatedWall>();
    SimulatedWall& wall = *collider.simulated;
    if (body && !body->IsLive()) body = nullptr;
    const bool isNew = wall.carrier != body;
    // Tells the old carrier that it is outdated, or takes the wall's own solid away, before the
    // wall changes sides.
    if (isNew) Remove(collider);
    if (!body) return Stand(collider, shape);
    wall.carrier = body;
    const Quat back = Inverse(body->transform.Rotation());
    const Shape relative{back * (shape.center - body->transform.Position()), back * shape.rotation, shape.core,
                         shape.radius};
    // A body that moves takes its colliders along, and relative to it they stay the same, so it
    // needn't be rebuilt.
    if (!isNew && IsSame(relative, wall.shape)) return;
    wall.Take(relative, collider);
    body->simulated->outdated = true;
}

void Simulation::Stand(Collider& collider, const Shape& shape) {
    SimulatedWall& wall = *collider.simulated;
    const btTransform pose(ToBullet(shape.rotation), ToBullet(shape.center));
    if (wall.solid && wall.HasSizeOf(shape)) {
        wall.shape = shape;
        wall.solid->setWorldTransform(pose);
        room->arena.updateSingleAabb(&*wall.solid);
        return;
    }
    // Comes first, as Take may replace the Bullet shape that the old solid still points at.
    Remove(collider);
    wall.Take(shape, collider);
    wall.solid.emplace(WithShape(*wall.made));
    // Bullet multiplies the frictions of a pair: 0.4 against 1 stays 0.4.
    wall.solid->setFriction(1);  // so that the body's own counts
    wall.solid->setWorldTransform(pose);
    room->arena.addRigidBody(&*wall.solid);
}

void Simulation::Remove(Collider& collider) {
    if (!collider.simulated) return;
    SimulatedWall& wall = *collider.simulated;
    if (wall.carrier) wall.carrier->simulated->outdated = true;
    wall.carrier = nullptr;
    if (wall.solid) room->arena.removeRigidBody(&*wall.solid);
    wall.solid.reset();
}

void Simulation::Rebuild(SimulatedBody& one) {
    Body& body = one.body;
    // Bullet sorts solids into static and moving ones as they are added, so this one goes out
    // first and comes back once its flags and mass are set.
    room->arena.removeRigidBody(&*one.solid);
    TakeApart(one.shape);

    std::vector<const SimulatedWall*>& walls = room->carried;
    walls.clear();
    float volume = 0;
    one.middle = Zero;
    body.object.ForEachInChildren<Collider>([&](const Collider& collider) {
        const SimulatedWall* wall = collider.simulated.get();
        // A child may be carried by another body, and one that was switched off has no carrier.
        if (!wall || wall->carrier != &body) return;
        walls.push_back(wall);
        // The mean of the centers, weighed by volume: equal parts at x = 0 and x = 2 give 1. Flat
        // parts without any volume leave it at the object's origin.
        one.middle += wall->shape.center * Volume(wall->shape);
        volume += Volume(wall->shape);
    });
    if (volume > 0) one.middle /= volume;
    for (const SimulatedWall* wall : walls) {
        const Shape& shape = wall->shape;
        one.shape.addChildShape(btTransform(ToBullet(shape.rotation), ToBullet(shape.center - one.middle)),
                                wall->made.get());
    }

    const int kind = body.kinematic ? btCollisionObject::CF_KINEMATIC_OBJECT : btCollisionObject::CF_DYNAMIC_OBJECT;
    one.solid->setCollisionFlags(kind);
    one.solid->setActivationState(DISABLE_DEACTIVATION);
    Weigh(one);
    room->arena.addRigidBody(&*one.solid);
    one.isKinematic = body.kinematic;
    one.outdated = false;
}

/// Hands over what the game has decided since the last step.
void Simulation::Prepare(SimulatedBody& one, const Vec3& gravity) {
    Body& body = one.body;
    Solid& solid = *one.solid;
    if (one.outdated || one.isKinematic != body.kinematic) Rebuild(one);

    body.before = body.now;
    body.now.position = body.goalPosition.value_or(body.now.position);
    body.now.rotation = body.goalRotation.value_or(body.now.rotation);
    body.goalPosition.reset();
    body.goalRotation.reset();
    const btTransform pose = PoseOf(one, body.now.position, body.now.rotation);
    solid.setWorldTransform(pose);
    // Bullet works out a kinematic body's speed from this older pose to the new one, and pushes
    // others with it. After a leap both are made the same, or else 10 metres within a step of,
    // say, 0.02 seconds would count as 500 metres a second.
    if (!body.kinematic || one.leapt) solid.setInterpolationWorldTransform(pose);
    one.leapt = false;
    if (body.kinematic) return;

    // Must come after the pose and before the rest: the tensor that torque needs depends on the
    // turn, and Bullet stores gravity as a force, made with the mass known at that moment.
    Weigh(one);
    solid.setFriction(body.friction);
    solid.setGravity(ToBullet(body.gravity ? gravity : Zero));
    solid.setAngularFactor(body.frozenRotation ? 0.0f : 1.0f);
    const Vec3 turned = FromBullet(solid.getInvInertiaTensorWorld() * ToBullet(body.torque));
    body.velocity += body.push;
    body.angularVelocity += body.spin + turned;
    if (body.frozenRotation) body.angularVelocity = Zero;
    body.push = body.spin = body.torque = Zero;
    // One NaN or infinity in either speed spoils the sum, so a single test covers both.
    if (!std::isfinite(LengthSquared(body.velocity) + LengthSquared(body.angularVelocity))) {
        Log::Error(body, "was given a speed that is no number: it stops");
        body.velocity = body.angularVelocity = Zero;
    }
    solid.setLinearVelocity(ToBullet(body.velocity));
    solid.setAngularVelocity(ToBullet(body.angularVelocity));
}

/// Bullet notices a wall only once a body is in it, and pushes out slowly. Whoever would go deep is stopped at the
/// face.
void Simulation::LookAhead(SimulatedBody& one, ColliderGrid& grid) {
    constexpr float Away = 0.001f;  // or rounding would find the same wall again, and miss the floor
    Vec3 way = one.body.kinematic ? Zero : one.body.velocity * Time::StepLength;
    for (std::optional<Shape::Touch>& stop : one.stops) {
        stop = FindStop(one, way, grid);
        // The way goes on along the face it met: (0.3, -0.2, 0) on a floor becomes (0.3, 0.001,
        // 0), which may meet a wall next. Without a stop it becomes zero, so the places that
        // remain are emptied and Finish ends at the first of them.
        way = stop ? ProjectOnPlane(way, stop->normal) + stop->normal * Away : Zero;
    }
}

std::optional<Shape::Touch> Simulation::FindStop(const SimulatedBody& one, const Vec3& way, ColliderGrid& grid) const {
    constexpr float MayEnter = 0.01f;  // so that Bullet notices, and nobody stumbles over the floor he slides on
    const float length = Length(way);
    if (length < MayEnter) return {};
    const Vec3 direction = way / length;
    std::optional<Shape::Touch> stop;
    one.body.object.ForEachInChildren<Collider>([&](const Collider& own) {
        if (own.GetKind() != Collider::Kind::Wall || !own.IsThere() || own.GetBody() != &one.body) return;
        // Shrunk, so that a body resting on the floor, or less than 0.01 deep in it, still starts
        // outside and can be stopped by it.
        const Shape shape = Shrunk(own.WorldShape(), MayEnter);
        grid.Search(shape.WorldBounds(), way, {~0u, false}, [&](const ColliderGrid::Entry& entry) {
            const bool isWall = entry.collider->GetKind() == Collider::Kind::Wall;
            if (!isWall || entry.body == &one.body || !own.Meets(*entry.collider)) return;
            Shape::Touch touch;
            if (shape.Sweep(direction, length, entry.shape, touch) != Shape::Meeting::Ahead) return;
            if (!stop || touch.distance < stop->distance) stop = touch;
        });
    });
    if (stop) stop->point = one.body.now.position + direction * stop->distance;  // of the body, there
    return stop;
}

void Simulation::Finish(SimulatedBody& one) {
    Body& body = one.body;
    if (!body.kinematic) {
        const btTransform& pose = one.solid->getWorldTransform();
        body.now.rotation = FromBullet(pose.getRotation());
        body.now.position = FromBullet(pose.getOrigin()) - body.now.rotation * one.middle;
        body.velocity = FromBullet(one.solid->getLinearVelocity());
        body.angularVelocity = FromBullet(one.solid->getAngularVelocity());
        for (const std::optional<Shape::Touch>& stop : one.stops) {
            if (!stop) break;
            // How far the body got past the plane of the stop. Just that much is taken back along
            // the normal, so sliding along the face stays. With a floor's stop at y = 0.99 and the
            // body at 0.7, it is lifted by 0.29.
            const float tooFar = Dot(stop->point - body.now.position, stop->normal);
            body.now.position += stop->normal * std::max(0.0f, tooFar);
        }
    }
    body.Show(body.now);
}

void Simulation::Step(const Vec3& gravity, ColliderGrid& grid) {
    for (SimulatedBody* one : room->bodies) {
        Prepare(*one, gravity);
        LookAhead(*one, grid);
    }
    // With 0 substeps Bullet advances once by just this length, instead of cutting it into fixed
    // steps of its own.
    room->arena.stepSimulation(Time::StepLength, 0);
    for (SimulatedBody* one : room->bodies) Finish(*one);
    CollectContacts();
}

void Simulation::CollectContacts() {
    constexpr float Touching = 0.002f;
    room->before.swap(room->contacts);
    room->contacts.clear();
    room->arena.ForEachPoint([&](const btManifoldPoint& point, Collider& one, Collider& other) {
        // Bullet also keeps points of solids that are merely near. They are no contact yet, but
        // returning true leaves them to Bullet.
        if (point.getDistance() > Touching) return true;
        Contact contact{0, &one, &other, FromBullet(point.getPositionWorldOnB()), FromBullet(point.m_normalWorldOnB)};
        // The lower id goes first, and the normal turns with the swap to keep pointing away from
        // `other`. Ids 7 and 3 become 3 and 7, with 3 in the upper half of the key.
        if (one.id > other.id) {
            std::swap(contact.one, contact.other);
            contact.normal = -contact.normal;
        }
        contact.key = uint64_t(contact.one->id) << 32 | contact.other->id;
        room->contacts.push_back(contact);
        return true;
    });
    auto& contacts = room->contacts;
    std::sort(contacts.begin(), contacts.end(), Contact::IsBefore);  // a stable one allocates
    // Sorting puts several points of one pair side by side, and one of them stays.
    contacts.erase(std::unique(contacts.begin(), contacts.end(), Contact::IsSame), contacts.end());
    KeepOldContacts();
}

/// Whoever rolls or slides leaves the ground for a step now and then: that is no new contact.
void Simulation::KeepOldContacts() {
    constexpr int Patience = 5;
    auto& contacts = room->contacts;
    // A number and no iterator, since push_back may move the contacts. Just this first part is
    // sorted and fit for the binary search; what is appended comes after it.
    const auto touching = long(contacts.size());
    for (Contact& old : room->before) {
        const auto end = contacts.begin() + touching;
        const auto now = std::lower_bound(contacts.begin(), end, old, Contact::IsBefore);
        if (now != end && now->key == old.key) {
            now->isNew = false;
        } else if (++old.missed < Patience) {
            old.isNew = false;
            contacts.push_back(old);
        }
    }
    std::sort(contacts.begin(), contacts.end(), Contact::IsBefore);
}

// Each side hears of the contact from its own view, with the normal turned for the second. `isNew`
// stays set until the next Step, so another call before it would tell the same contacts again.
void Simulation::TellContacts() {
    for (const Contact& contact : room->contacts) {
        if (!contact.isNew) continue;  // and its colliders may be gone
        // Asked anew for each contact, since a callback just before may have switched a collider
        // off.
        if (!contact.one->IsLive() || !contact.other->IsLive()) continue;
        contact.one->TellOwners(&Component::OnCollisionEnter,
                                Collision{*contact.one, *contact.other, contact.point, contact.normal});
        contact.other->TellOwners(&Component::OnCollisionEnter,
                                  Collision{*contact.other, *contact.one, contact.point, -contact.normal});
    }
}

// Blends the last two steps: from x = 2 to x = 4, a fraction of 0.25 shows 2.5. Bodies that aren't
// interpolated stay as Finish showed them.
void Simulation::Show(float fraction) {
    for (const SimulatedBody* one : room->bodies) {
        Body& body = one->body;
        if (!body.interpolated) continue;
        body.Show({Lerp(body.before.position, body.now.position, fraction),
                   Slerp(body.before.rotation, body.now.rotation, fraction)});
    }
}
