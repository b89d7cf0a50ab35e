import { texts } from '../../dictionary';

/** The on-device models sheet. */
texts('ms.model', {
  title: ['端侧模型', 'On-device Models'],
  subtitle: ['模型只在本机跑，原话不出手机', 'Models run on this phone; your words never leave it'],
  point1: [
    '0.8B/1B 两个模型共约 1GB；2B 是可选的增强包（约 1.2GB）',
    'Two 0.8B/1B models, about 1GB total; 2B is an optional add-on (~1.2GB)',
  ],
  point2: [
    '只在 Wi-Fi 下自动下载；断了会从断点续',
    'Auto-download on Wi-Fi only; resumes if interrupted',
  ],
  point3: ['装好后，下次打开 App 生效', 'Takes effect next time you open the app'],
  totalProgress: ['正在下 {name} {n}% · 共 {m} 个', 'Downloading {name} {n}% · {m} total'],
  shortIntent: ['意图', 'Intent'],
  shortPersona: ['人格', 'Persona'],
  shortIntent2b: ['2B', '2B'],
  intent2bTitle: ['2B 增强包（可选）', '2B add-on (optional)'],
  intent2bBlurb: [
    '高配机型可选：理解更准一点。装了才用，删掉回落 1B。',
    'For higher-end phones: a bit more accurate. Used only if installed; deleting falls back to 1B.',
  ],
  intent2bNotCapable: [
    '这台机器内存或空间不够（需 8GB 内存 / 3GB 可用空间），不显示 2B 增强包。',
    'This phone does not meet the 2B requirement (8GB RAM / 3GB free), so the add-on is hidden.',
  ],
  groupAlways: ['一直用', 'Always on'],
  groupOnDemand: ['按需用', 'On demand'],
  installedLine: ['已装 · {size} · {v}', 'Installed · {size} · {v}'],
  notInstalled: ['未装', 'Not installed'],
  downloadBtn: ['下载（约 {size}）', 'Download (~{size})'],
  wifiWarnShort: [
    '现在不是 Wi-Fi —— 约 1GB，不替你花流量。',
    "Not on Wi-Fi — about 1GB; we won't spend your data.",
  ],
  wifiShort: ['等连上 Wi-Fi 再下（约 1GB，不走流量）', 'Wait for Wi-Fi (about 1GB; no cellular)'],
  useCellular: ['仍要用流量下载', 'Use cellular anyway'],
  cellularTitle: ['用流量下载？', 'Download over cellular?'],
  cellularBody: [
    '现在不是 Wi-Fi，约 1GB。仍要用流量下？',
    "You're not on Wi-Fi; about 1GB. Download over cellular anyway?",
  ],
  continueDownload: ['继续下载', 'Continue'],
  waitWifiShort: ['等 Wi-Fi', 'Wait for Wi-Fi'],
  removeTitle: ['删掉「{name}」？', 'Delete "{name}"?'],
  removeBody: [
    '删完回落云端，下次要重下约 {size}。',
    'It will fall back to the cloud; reinstalling needs about {size} again.',
  ],
  confirmRemove: ['确定删除', 'Delete'],
  cancel: ['算了', 'Never mind'],
  removeBusy: ['删着…', 'Deleting…'],
  noManifest: ['模型清单暂时取不到，稍后再试', 'Model list is unavailable — try again later'],
  notInRollout: [
    '这一版还没推到你，过几天再试',
    "This release hasn't reached you yet — try in a few days",
  ],
  anotherDownloading: [
    '另一个模型正在下载，下完会自动接这个',
    'The other model is downloading; this one follows automatically',
  ],
  offline: ['没连上网，下载下不了。', 'Offline — downloads are unavailable.'],
  noLanguage: [
    '这里跑不了语言模型，听懂话的事由服务器来做。',
    "Language models can't run here; the server does their work.",
  ],
  reasonNoNative: [
    '这个版本还没有"下载模型"能力，请升级到最新版',
    'This build cannot download models; please update',
  ],
  reasonNotWifi: [
    '等连上 Wi-Fi 再下（约 1GB，不走流量）',
    'Wait for Wi-Fi (about 1GB; no cellular)',
  ],
  reasonNoManifest: ['模型清单暂时取不到，稍后再试', 'Model list is unavailable — try again later'],
  reasonNoModelFile: ['这一版清单里没有这个模型', 'This model is not in the list'],
  reasonNotInRollout: ['这一版还没推到你，过几天再试', "This release hasn't reached you yet"],
  reasonBusy: [
    '另一个模型正在下载，下完会自动接这个',
    'The other model is downloading; this one follows',
  ],
  reasonDownloadFailed: [
    '下载没完成（网络断了？），再试一次',
    'Download did not finish (network?) — try again',
  ],
  installed: ['装好了。下次打开 App 生效。', 'Installed. Takes effect next time you open the app.'],
  installFailed: ['这次没装上，再试一次', "Didn't install this time — try again"],
  removed: ['删掉了。', 'Removed.'],
  removeFailed: ['没删掉，稍后再试', "Couldn't remove, try again later"],
  intentTitle: ['意图模型 · 离线听懂', 'Intent model · offline understanding'],
  intentBlurb: [
    '没网也能认出"打车 38 / 提醒交话费"这类话',
    'Understands things like "taxi 38 / remind me to pay the phone bill" even offline',
  ],
  personaTitle: ['人格模型 · 糯糯回应', 'Persona model · Pemmo replies'],
  personaBlurb: [
    '闲聊时由本机回你，不上传原话（可选）',
    'Chat replies come from this phone; nothing is uploaded (optional)',
  ],
  verifying: ['下载完了，正在校验…', 'Downloaded, verifying…'],
  remove: ['删除', 'Delete'],
  foot: [
    '删掉只是回到云端，不会丢任何账。',
    'Deleting only returns to the cloud — no records are lost.',
  ],
});
