/*
 * Shows the log of the guild's storage, each entry as one whole sentence. Opening asks the server
 * for the log, and the answer redraws the list that RecordWindow fills from lines.
 */
import { strGet, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgGuild } from '#game/msg/MsgGuild';
import { GuildStorageMgr } from '#game/ui/guild/storage/GuildStorageMgr';
import { WND } from '#game/ui/windows';
import { escapeMarkup } from '#platform/text/markup';
import { Evt } from '#wire/Evt';
import type { RecordLine } from './RecordRow';
import { goodsText, PUT_IN, RecordWindow, TOOK_OUT } from './RecordWindow';

/**
 * Keyed by the operation_type of a log entry. Any other number has no verb.
 */
const VERBS: Readonly<Record<number, number | undefined>> = { 1: PUT_IN, 2: TOOK_OUT };

/** Lists the members who have put something into the guild's storage or taken something out. */
export class WndFamilyStorageRecord extends RecordWindow {
  static get Ins(): WndFamilyStorageRecord {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyStorageRecord);
  }

  override OnInit(): void {
    this.AddObserver(Evt.guildStorageLogArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgGuild.CreateMSGMSGGUILD2_DEPOT_QUERY_LOG_REQ().send();
  }

  protected get lines(): RecordLine[] {
    return GuildStorageMgr.Ins.GetLogList().map(({ time, name, operation_type, itemType, itemNum }) => {
      const verb = VERBS[operation_type];
      // The sentence is parsed as markup, so the name is escaped, or characters in it could be
      // read as tags. goodsText already returns markup and must stay as it is. Without a verb the
      // sentence is empty and the row shows only its time.
      return { time, sentence: verb ? strHtmlParse(`${escapeMarkup(name)} ${strGet(verb)} ${goodsText(itemType, itemNum)}`) : [] };
    });
  }
}

registerWindow('WndFamilyStorageRecord', WndFamilyStorageRecord, {}, DIALOG);
