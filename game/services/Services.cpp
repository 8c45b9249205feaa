#include "game/services/Services.h"

#include <algorithm>

#include "engine/app/Outside.h"
#include "engine/files/Read.h"

namespace {
Services& Current() {
    static auto services = Read<Services>("services.json");
    return services;
}
}  // namespace

const Services& Services::Shipped() {
    return Current();
}

void Services::Pretend(Services other) {
    Current() = std::move(other);
}

const std::string& Services::UnitOf(AdFormat format) const {
    const std::string* units[] = {&unitAppOpen, &unitInterstitial, &unitRewarded, &unitBanner, &unitCollapsibleBanner};
    return *units[size_t(format)];
}

bool Services::IsSafe(std::string_view address) {
    for (const std::string_view here : {"http://127.0.0.1", "http://localhost"}) {
        const std::string_view rest = address.substr(std::min(here.size(), address.size()));
        if (address.starts_with(here) && (rest.empty() || rest[0] == ':' || rest[0] == '/')) return true;
    }
    return address.starts_with("https://");
}

void Services::WriteToSupport() {
    Outside::CopyText(Shipped().supportMail);
    Outside::OpenAddress(Shipped().supportPage);
}
