import { texts } from '../../dictionary';

/** Legal documents. */
texts('ms.legal', {
  title: ['协议', 'Legal'],
  subtitle: ['你同意过的版本，这里都记着', 'Every version you agreed to is recorded here'],
  privacyBlurb: ['我们收集什么、不做什么', 'What we collect — and what we never do'],
  termsBlurb: ['用这个 App 的规矩', 'The rules for using this app'],
  agreedLine: ['我同意过 {v} · {d}', 'Agreed to {v} · {d}'],
  notAgreed: ['还没同意过', 'Not agreed yet'],
  agreedUnknown: ['同意记录暂未读到', 'Consent record unavailable'],
  consentFailed: ['同意记录暂时取不到', 'Consent record unavailable'],
  major: ['有重大变更', 'Major change'],
  foot: ['协议更新不会偷偷改你的同意记录。', 'Updates never silently change your consent record.'],
  docBack: ['‹ 协议', '‹ Legal'],
  versionBar: ['{v} · 生效 {d}', '{v} · effective {d}'],
  toc: ['目录（{n} 节）', 'Contents ({n})'],
  bodyBottom: ['读到这一版就是现在生效的版本。', 'This is the version in effect right now.'],
  errSub: [
    '协议一直在，只是这次没取到。',
    'The agreement is always here — it just could not load this time.',
  ],
  offline: ['现在没网 · 协议正文要联网才取得到', 'Offline · the agreement text needs a connection'],
  privacy: ['隐私政策', 'Privacy Policy'],
  terms: ['用户协议', 'Terms of Service'],
  viewA11yPrefix: ['看', 'View '],
  loadFailed: [
    '这次没读到，检查一下网络再试一次',
    "Couldn't load it — check your connection and try again",
  ],
  retry: ['重试', 'Retry'],
  effectivePrefix: [' · 生效 ', ' · effective '],
});
