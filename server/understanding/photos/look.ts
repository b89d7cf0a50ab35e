import { complete } from '../../model/service.ts';
import type { Services } from '../../services.ts';

const PATIENCE_MS = 20_000;
const LONGEST_ANSWER = 120;

/** Money is what the app talks about with cards, which take their figures from the ledger. */
const INSTRUCTIONS = [
  '用一句不超过四十个字的中文，像朋友一样说说这张图里有什么。',
  '不要提到金额、价格、账目或预算。图太糊、看不出来时，只回答：看不清',
].join('');

/** What a picture shows that is no bill, by the attached model; "unclear" without one. */
export async function lookAt({ settings: { model } }: Services, shrink: () => Promise<Uint8Array>) {
  const unclear = { unclear: true, scene: '' };
  if (!model) return unclear;
  const url = `data:image/jpeg;base64,${Buffer.from(await shrink()).toString('base64')}`;
  const scene = await complete(model, {
    messages: [
      { role: 'system', content: INSTRUCTIONS },
      { role: 'user', content: [{ type: 'image_url', image_url: { url } }] },
    ],
    maxTokens: 100,
    timeoutMs: PATIENCE_MS,
  });
  return /看不清/.test(scene)
    ? unclear
    : { unclear: false, scene: scene.trim().slice(0, LONGEST_ANSWER) };
}
