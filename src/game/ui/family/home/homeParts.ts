import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

export const homeParts = {
  ...{ FamilyName: Label, svrName: Label, leagueLev0: Label, leagueLev1: Label, activity: Label },
  ...{ kingName: Label, namecard: Image, none_king: UIComponent, FamilyAnnounce: Label, Announce: Button, btnRename: Button },
  ...{ btnLev: UIComponent, lbl_top: Label, lbl_time: Label, btnFund: UIComponent, total_fund: Label, lbl_left: Label, lbl_prg: Label },
  ...{ Storage: Group, FamilyStorage: Button, btnBox: Button, boxLev: Label, proBar: ProgressBar, barVal: Label },
  ...{ Honor: Group, FamilyHonor: Button, HonorTime: Label, HolyLand: Group, btnHolyLand: Button, HolyLandTime: Label },
  ...{ Boss: Group, btnBoss: Button, FamilyKing: Button, FamilyMap: Button, FamilyMember: Button, btnFamilyJobBuff: Button },
  ...{ btnHall: Button, btnMapBattle: Button, btnSkill: Button, btnGlory: Button, btnGuildStorage: Button, btnBattleField: Button },
  ...{ FlagAuction: UIComponent, FlagStorage: UIComponent, FlagKing: UIComponent, FlagHolyLand: UIComponent, FlagHonor: UIComponent },
};
