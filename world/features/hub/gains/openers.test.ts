import { ItemBase } from '#game/data/ItemBase';
import { ItemParam } from '#game/ui/common/ItemParam';
import { WndFlyGetItem2, WndFlyGetItemSwitch } from '#game/ui/hub/gains/WndFlyGetItem2';
import { WndPreViewItem } from '#game/ui/hub/gains/WndPreViewItem';
import { Item } from '#wire/Item';
import { opener } from '#world/game/testing/road';

const prizes = () => [new ItemBase(Item.gold, 5000), new ItemBase(Item.diamonds, 20), new ItemBase(2101000, 30)];

opener('WndFlyGetItem2', () => WndFlyGetItem2.Ins.AddItem(prizes()));
opener('WndFlyGetItemSwitch', () => WndFlyGetItemSwitch.Ins.SwithGet(new ItemParam().SetItemType(21501).SetItemNum(1)));
opener('WndPreViewItem', () => WndPreViewItem.Ins.OpenFor({ Title: 'Rewards', Desc: 'For ten maps', State: 2, ItemArr: prizes() }));
