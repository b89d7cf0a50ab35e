import { texts } from '../../dictionary';

/** The CSV export. */
texts('sh2.export', {
  title: ['导出备份', 'Export Backup'],
  sub: ['一份 CSV，Excel 能打开', 'One CSV — Excel can open it'],
  pointInclude: [
    '包含：流水、分类、账户、备注',
    'Includes: entries, categories, accounts, remarks',
  ],
  pointExclude: ['不包含：照片原图、记事', 'Leaves out: original photos, notes to self'],
  pointPlain: [
    '备注都是明文 —— 导出后请自己收好',
    'Remarks are plain text — keep the file safe after export',
  ],
  secureNote: [
    '这一页禁止截屏，防止别人顺手拍走整本账。',
    'Screenshots are blocked on this page so nobody can photograph your ledger.',
  ],
  confirmAsk: ['导出这一份 CSV？', 'Export this CSV?'],
  confirmPlain: ['CSV 里有备注的明文。', 'The CSV contains your remarks in plain text.'],
  confirmWhere: [
    '会存到手机的「下载」目录，能读文件的 App 都能打开。',
    'It will be saved to Downloads and any app that reads files can open it.',
  ],
  cancel: ['取消', 'Cancel'],
  savedTo: ['已存到「下载」', 'Saved to Downloads'],
  savedLine: ['{name} · 约 {kb} KB', '{name} · about {kb} KB'],
  again: ['再导一次', 'Export again'],
  unsupportedTitle: ['这个版本还不能保存文件。', "This build can't save files yet."],
  unsupportedHint: [
    '更新到最新版，或去电脑上导出。',
    'Update to the latest build, or export on a computer.',
  ],
  offline: ['没连上网，先把网连上。', 'No connection — connect first.'],
  netErr: [
    '导出要用网：CSV 是服务器生成的。',
    'Export needs a connection — the CSV is generated on the server.',
  ],
  fail: ['导出失败', 'Export failed'],
  busy: ['导着…', 'Exporting…'],
  btn: ['导出 CSV', 'Export CSV'],
  confirmOk: ['确认导出', 'Export'],
  foot: [
    '导出的文件不受本 App 保护，请自己收好。',
    'The exported file is not protected by this app — keep it safe.',
  ],
});
