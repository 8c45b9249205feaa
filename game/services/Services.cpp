#include "game/services/Services.h"

#include "engine/app/Outside.h"
#include "engine/files/Read.h"

const Services& Services::Shipped() {
    static const auto services = Read<Services>("services.json");
    return services;
}

void Services::WriteToSupport() {
    Outside::CopyText(Shipped().supportMail);
    Outside::OpenAddress(Shipped().supportPage);
}
