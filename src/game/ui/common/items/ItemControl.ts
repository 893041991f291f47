import type { Component } from '#platform/ui/Component';
import type { ItemParam } from '../ItemParam';

/** A slot in a skin. What it shows is kept for its tip. */
export type ItemControl = Component & { item_param?: ItemParam };
