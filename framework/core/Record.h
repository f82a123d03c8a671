#pragma once

#include "framework/core/QVCoding.h"

namespace quorvane {

class Fields;

// A saved record that lists its fields once, for writing and for reading. What a fresh install starts with are the
// members' initialisers.
//
//     void FeedFishData::fields(Fields& f)
//     {
//         f("FeedTime", feedTime);
//         f("DidOpened", opened, true); // for a save that lacks the key
//     }
class Record : public QVCoding {
public:
    void encodeWithCoder(QVCoder* coder) override;
    void initWithCoder(QVCoder* coder) override;

protected:
    virtual void fields(Fields& f) = 0;
};

}
