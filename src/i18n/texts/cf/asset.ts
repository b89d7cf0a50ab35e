import { texts } from '../../dictionary';

/** The card that confirms a household thing. */
texts('cf.asset', {
  header: ['记一件家里的东西', 'Log something at home'],
  nameRequired: ['得先给它起个名字', 'Give it a name first'],
  saveFailed: ['没记上，稍后再试', "Couldn't save it, try again later"],
  namePlaceholder: ['东西叫什么', 'Item name'],
  valuePlaceholder: ['不知道就不填', 'Skip if unknown'],
  notNamed: ['还没起名', 'Not named yet'],
  nameLabel: ['名字', 'Name'],
  kindLabel: ['类型', 'Type'],
  valueLabel: ['价值（可空）', 'Value (optional)'],
  kindAsset: ['资产', 'Asset'],
  kindConsumable: ['易耗品', 'Consumable'],
  kindAssetHint: ['会一直留着', 'Kept for good'],
  kindConsumableHint: ['会用完', 'Gets used up'],
  kindHint: [
    '资产＝会一直留着（电器、家具）；易耗品＝会用完（纸巾、米）',
    'Asset = kept for good (appliances, furniture); consumable = gets used up (tissues, rice)',
  ],
  consequence: [
    '存进「家里的物」，以后随时能改。',
    'Saved to “Things at home” — you can change it anytime.',
  ],
  saveBtn: ['存进家里的物', 'Save to Things at home'],
  saving: ['正在存…', 'Saving…'],
  cancel: ['取消', 'Cancel'],
  backPreview: ['回到预览', 'Back'],
  receipt: ['已记进家里的物', 'Saved to Things at home'],
  receiptHint: ['在「更多 → 家里的物」能看到', 'Find it in More → Household items'],
  ok: ['知道了', 'Got it'],
  offline: ['现在没网，记物要联网', 'No connection — logging an item needs the internet'],
  amountInvalid: ['金额只填数字，最多两位小数', 'Amount must be a number with up to 2 decimals'],
});
