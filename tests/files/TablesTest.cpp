#include <gtest/gtest.h>

#include "engine/files/Csv.h"
#include "engine/files/Json.h"
#include "tests/LogWatch.h"

TEST(Csv, ReadsWhatASpreadsheetWrites) {
    const Csv table = Csv::Parse("zombies.csv",
                                 "\xEF\xBB\xBFname, health,speed\r\n"
                                 "\"Bob, the \"\"Big\"\"\" , 12.5 ,3\r\n"
                                 "\r\n"
                                 "Ann,,");
    ASSERT_EQ(table.RowCount(), 2);
    EXPECT_EQ(table.Cell(0, "name"), "Bob, the \"Big\"");
    EXPECT_EQ(table.Real(0, "health"), 12.5f);
    EXPECT_EQ(table.Whole(0, "speed"), 3);
    EXPECT_EQ(table.Real(1, "health", 8), 8);
    EXPECT_EQ(table.Line(1), 4);
    EXPECT_FALSE(table.HasColumn("armor"));
    EXPECT_EQ(table.Cell(0, "armor"), "");
}

TEST(Csv, ErrorsNameFileLineAndColumn) {
    LogWatch log;
    const Csv table = Csv::Parse("zombies.csv", "name;health\nBob;much\n\"Ann;3", ';');
    EXPECT_TRUE(log.Said("zombies.csv, line 3"));
    EXPECT_EQ(table.Real(0, "health", 5), 5);
    EXPECT_TRUE(log.Said("zombies.csv, line 2, column health: \"much\""));
    EXPECT_EQ(Csv::Parse("empty.csv", "").RowCount(), 0);
}

TEST(Json, ReadsFieldByField) {
    const Json json =
        Json::Parse("effects.json", R"({"pools": [{"name": "Blood", "size": 30, "life": 1.5, "loops": true,
        "at": [0, 1, 2], "color": "#ff0000", "curve": [0, 0.5]}], "names": ["a", "b"]})");
    const Json pool = json["pools"][0];
    EXPECT_EQ(pool.Text("name"), "Blood");
    EXPECT_EQ(pool.Whole("size"), 30);
    EXPECT_EQ(pool.Real("life"), 1.5f);
    EXPECT_TRUE(pool.Flag("loops"));
    EXPECT_EQ(pool.Vector("at"), Vec3(0, 1, 2));
    EXPECT_EQ(pool.Colour("color"), Color(1, 0, 0, 1));
    EXPECT_EQ(pool.Reals("curve"), (std::vector<float>{0, 0.5f}));
    EXPECT_EQ(json.Texts("names"), (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(json.Members(), (std::vector<std::string>{"pools", "names"}));
    EXPECT_EQ(pool.Real("missing", 4), 4);
    EXPECT_EQ(json["nothing"][3]["there"].Size(), 0);
}

TEST(Json, ErrorsNameFileAndField) {
    LogWatch log;
    const Json json = Json::Parse("effects.json", R"({"pools": [{"size": "many", "color": "red", "at": [1]}]})");
    EXPECT_EQ(json["pools"][0].Whole("size", 20), 20);
    EXPECT_EQ(json["pools"][0].Colour("color"), Color(1));
    EXPECT_EQ(json["pools"][0].Vector("at", One), One);
    EXPECT_TRUE(log.Said("effects.json: pools[0]/size is not a whole number"));
    EXPECT_TRUE(log.Said("effects.json: pools[0]/color"));
    EXPECT_TRUE(log.Said("effects.json: pools[0]/at"));
    EXPECT_EQ(Json::Parse("broken.json", "{").Size(), 0);
    EXPECT_TRUE(log.Said("broken.json: "));
}
