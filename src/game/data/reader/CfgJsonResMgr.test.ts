import { expect, it } from 'vitest';
import { MergeJsonZipProcessor, takeTables } from '#loader/resource/MergeJsonZipProcessor';
import { setLogSink } from '#platform/log';
import { resources } from '#platform/resource/ResourceManager';
import { s_card_frame } from '../tables/s_card_frame';
import { s_config } from '../tables/s_config';
import '../tables/s_skill';
import { ZXComStr } from '../text/ZXComStr';
import { CfgJsonResMgr } from './CfgJsonResMgr';

const archive = (documents: object) => {
  const item = { name: 'cfgjson_zip', url: 'cfgjson.zip', root: '', type: 'mergeJsonZip' };
  resources.useProcessor('mergeJsonZip', new MergeJsonZipProcessor());
  resources.put(item, takeTables(item, JSON.stringify(documents), resources));
  resources.createGroup('cfgjson', [item.name]);
};

it('fills every table from the loaded archive, once, whatever is wrong with one of them', () => {
  const log: string[] = [];
  setLogSink((_level, text) => log.push(text));
  const document = (name: string, rows: unknown[], fields: string[]) => ({ [name]: rows, [`${name}_field`]: fields });
  archive({
    guistr_json: { guistr: [[1, 'one']] },
    s_config_json: document('s_config', [['PK_AWARD_TIME', 2130, '3,1,2']], ['sk_id', 'sk_val', 'sk_comment']),
    s_card_frame_json: { s_card_frame: [[5, 'SR']] },
    // `sk_lev` is computed, so no column may have this name.
    s_skill_json: document('s_skill', [[1021001, 1]], ['sk_id', 'sk_lev']),
  });
  CfgJsonResMgr.Ins.InitAllCfg('cfgjson');
  expect([ZXComStr.Ins.Get(1), s_config.Ins.QueryVal('PK_AWARD_TIME'), s_config.Ins.QueryVal('IOS_PAY_OPEN_MAP')]).toEqual([
    'one',
    2130,
    0,
  ]);
  expect(s_config.Ins.QueryComment('PK_AWARD_TIME')).toEqual(['3', '1', '2']);
  expect([s_card_frame.Ins.QueryQua(5), log.filter((line) => line.includes('s_card_frame'))]).toEqual([
    '',
    ['s_card_frame_json新格式错误。。'],
  ]);
  expect(log.filter((line) => line.includes('s_skill_json'))).toEqual([expect.stringContaining('sk_lev')]);
  // The rows are not kept twice.
  expect([resources.isGroupLoaded('cfgjson'), resources.get('s_config_json')]).toEqual([true, null]);

  archive({ guistr_json: { guistr: [[1, 'two']] } });
  CfgJsonResMgr.Ins.InitAllCfg('cfgjson');
  expect(ZXComStr.Ins.Get(1)).toBe('one');
});
