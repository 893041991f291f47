import type { Component } from '#platform/ui/Component';
import type { ItemParam } from '../ItemParam';

/** An item slot in a skin. `item_param` tells the handler of a tap what the slot shows. */
export type ItemControl = Component & { item_param?: ItemParam };
