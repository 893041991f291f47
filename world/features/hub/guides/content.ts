import type { FeatureContent } from '#world/content/kit';
import { lessonTables } from './lessons';
import { taskGuideTables } from './taskGuides';

export const content: FeatureContent = { tables: [...lessonTables, ...taskGuideTables] };
