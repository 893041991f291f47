/** The main hero's card type. */
export const MAIN_HERO_TYPE = 101000;

type Test = (id: number) => boolean;

/** Tests whether an id is in a range, including both ends. */
const range =
  (first: number, last: number): Test =>
  (id) =>
    id >= first && id <= last;

// The ranges of item types show what an item is.

/** A hero. */
export const IsCard = range(100000, 199999);
/** A hero at a star: card type × 100 + star. */
export const IsCardStar = range(10000010, 19999910);
export const IsBoss = range(100901, 100950);
/** A piece of a hero: card type + 2000000. */
export const IsCardChip = range(2100000, 2199999);
/** The hero of a piece. Any other item type stays as it is. */
export const heroOfChip = (id: number): number => (IsCardChip(id) ? id - 2000000 : id);
export const IsRandCardChip = range(2000, 2999);
export const IsRandomChip = range(2000, 3999);
export const IsVieBattleBoss = range(7300000, 7399999);

export const IsDirectionalEquip = range(300000, 399999);
export const IsEquip: Test = (id) => range(21000, 29999)(id) || IsDirectionalEquip(id);
export const IsWickedEquip = range(90000000, 99999999);
export const IsPreviewEquip = range(6100, 6499);

export const IsDecorate = range(60000, 69999);
export const IsHeadFrame = range(60000, 60999);
export const IsHeadIcon = range(61000, 61499);

/** A piece of a talent: talent + 400000. */
export const IsTalentChip = range(440000, 449999);
/** The talent of a piece. Any other item type stays as it is. */
export const talentOfChip = (id: number): number => (IsTalentChip(id) ? id - 400000 : id);
export const IsSpecialTalent = range(70000, 79999);
export const IsTalent: Test = (id) => range(40000, 49999)(id) || IsSpecialTalent(id);

export const IsBoxCard = range(50000, 50999);
export const IsBoxEquip = range(51000, 53999);
export const IsBoxTalent = range(55000, 55999);
export const IsBoxWickedEquip = range(14600000, 14699999);
export const IsKataRandomBox = range(56100, 56999);
export const IsOfflineBox = range(540, 549);
export const IsRandomGift = range(90000, 99999);
export const IsSignInGift = range(851, 875);
export const IsCzGift = range(876, 900);

export const IsEudemon = range(800000, 899999);
export const IsEudemonEgg = range(80000, 89999);
export const IsEudemonItem = range(80000, 89999);
export const IsEudemonHammer = range(230, 239);

export const IsNewDestinyShape = range(15000, 15999);
export const IsHeroSkin = range(16000, 16999);
export const IsHeroTitle = range(17000, 17999);
export const IsHeroCardSkin = range(18000, 18999);
/** An item that is shown as a figure. */
export const IsShowModelItem = range(15000, 18999);

export const IsTotem = range(170, 182);
export const IsFusionSpeItem = range(4000, 4999);
export const IsRune = range(30000, 39999);
export const IsGodGem = range(600000, 699999);
export const IsGodHeart = range(800, 850);
export const IsMistIllusionTicket = range(240, 259);

/** The type of the eudemon in an egg. */
export const ItemType2EudemonType = (itemType: number): number => itemType + 800000;
/** A gift whose content the player chooses. */
export const IsDiyItem = range(900000, 909999);
