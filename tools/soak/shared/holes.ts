import { resources } from '#platform/resource/ResourceManager';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { describe, shownIn, stage } from '#world/game/testing/screen';

/** What should be seen on the screen and is not, because its file is missing: pictures, numbers, figures, and controls without a skin. */
export function holes(): string[] {
  return shownIn(stage()).flatMap((object) => {
    const file = missingIn(object);
    return file ? `${describe(object)} without ${file}` : [];
  });
}

function missingIn(object: object): string | undefined {
  if (object instanceof Image)
    return typeof object.source === 'string' && !object.texture && resources.has(object.source) ? object.source : undefined;
  if (object instanceof BitmapLabel) return typeof object.font === 'string' && object.text && !object.drawing ? object.font : undefined;
  if (object instanceof Component)
    return typeof object.skinName === 'string' && object.skinName && !object.skin ? object.skinName : undefined;
  const { DataStr, IsEmpty } = object as { DataStr?: string; IsEmpty?: boolean };
  return DataStr && IsEmpty ? `figure ${DataStr}` : undefined;
}
