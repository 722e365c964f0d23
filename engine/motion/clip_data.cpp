#include "engine/motion/clip_data.h"

std::shared_ptr<const ClipData> ClipData::Find(const std::string& name) {
    return name.empty() ? nullptr : MotionFile::Find<ClipData>("clips/" + name + ".clip");
}

ClipData::ClipData(const MotionFile& file) {
    for (const MotionFile::Line& line : file.lines) {
        if (line.deeper && !clips.empty()) {
            AddTrack(file, line);
        } else if (line.words.front() == "clip" && line.words.size() > 1) {
            Clip clip{line.words[1]};
            Fields fields;
            fields.Add("seconds", clip.seconds);
            fields.Add("loop", clip.loop);
            file.ReadSettings(line, 2, fields);
            clips.push_back(std::move(clip));
        } else {
            file.Complain(line, "should begin a clip: clip NAME seconds=...");
        }
    }
}

void ClipData::AddTrack(const MotionFile& file, const MotionFile::Line& line) {
    if (line.words.size() < 3) return file.Complain(line, "needs a node and a row of keys");
    Part& part = PartOf(line.words[1]);
    const std::string& kind = line.words.front();
    if (kind == "move")
        file.Read(line, 2, part.move);
    else if (kind == "scale")
        file.Read(line, 2, part.scale);
    else if (kind == "rotate")
        file.Read(line, 2, part.rotate);
    else if (kind == "fade")
        file.Read(line, 2, part.fade);
    else if (kind == "active")
        file.Read(line, 2, part.active);
    else
        file.Complain(line, "is unknown here");
}

ClipData::Part& ClipData::PartOf(const std::string& node) {
    auto place = std::find(nodes.begin(), nodes.end(), node);
    if (place == nodes.end()) place = nodes.insert(nodes.end(), node);
    const int index = static_cast<int>(place - nodes.begin());
    std::vector<Part>& parts = clips.back().parts;
    for (Part& part : parts)
        if (part.node == index) return part;
    parts.emplace_back().node = index;
    return parts.back();
}

const ClipData::Clip* ClipData::FindClip(const std::string& name) const {
    for (const Clip& clip : clips)
        if (clip.name == name) return &clip;
    return nullptr;
}
