import type { ArmatureSource, BoneSource, SlotSource } from '../writeSkeleton';
import { actions, collapse } from './actions';
import type { PartName } from './parts';

/**
 * A fighter of sixteen bones, a little over 190 high, that looks to the right and stands on the origin.
 * Limbs hang down at rest: a positive turn swings them backwards, a negative one forwards.
 */
const bones: BoneSource[] = [
  { name: 'root' },
  { name: 'hip', parent: 'root', y: -58 },
  { name: 'torso', parent: 'hip', y: -4 },
  { name: 'head', parent: 'torso', x: 2, y: -44 },
  { name: 'hair', parent: 'head', x: -20, y: -36 },
  { name: 'cape', parent: 'torso', x: -7, y: -38 },
  { name: 'skirt', parent: 'hip', y: -2 },
  { name: 'armBack', parent: 'torso', x: 15, y: -34 },
  { name: 'handBack', parent: 'armBack', y: 23 },
  { name: 'armFront', parent: 'torso', x: -13, y: -34 },
  { name: 'handFront', parent: 'armFront', y: 23 },
  { name: 'weapon', parent: 'handFront', x: 1, y: 19, rotation: 110 },
  { name: 'legBack', parent: 'hip', x: 9, y: 2 },
  { name: 'footBack', parent: 'legBack', y: 26 },
  { name: 'legFront', parent: 'hip', x: -7, y: 2 },
  { name: 'footFront', parent: 'legFront', y: 26 },
];

/** A slot for the pictures of a part of the body. `heroFiles` pins them to the bone at their joint. */
const slot = (name: string, bone: string, ...parts: PartName[]): SlotSource => ({
  name,
  bone,
  items: parts.map((picture) => ({ picture })),
});

/** The slots from the back to the front. */
const slots: SlotSource[] = [
  slot('cape', 'cape', 'cape'),
  slot('hairBack', 'hair', 'hairBack'),
  slot('armBack', 'armBack', 'armBack'),
  slot('handBack', 'handBack', 'handBack'),
  slot('legBack', 'legBack', 'legBack'),
  slot('footBack', 'footBack', 'footBack'),
  slot('legFront', 'legFront', 'legFront'),
  slot('footFront', 'footFront', 'footFront'),
  slot('torso', 'torso', 'torso'),
  slot('skirt', 'skirt', 'skirt'),
  slot('head', 'head', 'head'),
  slot('eyes', 'head', 'eyesOpen', 'eyesClosed'),
  slot('hairFront', 'head', 'hairFront'),
  slot('weapon', 'weapon', 'weapon'),
  slot('armFront', 'armFront', 'armFront'),
  slot('handFront', 'handFront', 'handFront'),
];

export const body: ArmatureSource = { name: 'armatureName', bones, slots, animations: actions };

/**
 * Where the same bones lie on an animal that stands on four legs, so that it knows the same movements. The back is level and the arms are
 * forelegs. The turns make up for those of the figure at rest.
 */
const onAllFours: Readonly<Record<string, Partial<BoneSource>>> = {
  hip: { x: -24, y: -50 },
  torso: { rotation: 78 },
  head: { x: -14, y: -56, rotation: -79 },
  cape: { x: -16, y: -32, rotation: -83 },
  armFront: { x: 8, y: -46, rotation: -107 },
  handFront: { rotation: 58 },
  armBack: { x: 4, y: -60, rotation: -73 },
  handBack: { rotation: 40 },
  legFront: { x: -4, y: 4, rotation: -30 },
  footFront: { rotation: 24 },
  legBack: { x: 10, y: 4, rotation: 4 },
  footBack: { rotation: -2 },
};

export const animal: ArmatureSource = {
  ...body,
  bones: bones.map((bone) => ({ ...bone, ...onAllFours[bone.name] })),
  animations: { ...actions, d_die: collapse },
};
