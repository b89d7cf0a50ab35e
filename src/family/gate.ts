import { ApiError } from '../core/net/apiError';
import { ClosedFeature } from '../core/net/closedFeature';
import { fetchFamilyMe } from './service';

/** What features are called that the server has no name for. */
const GATE_LABEL: Record<string, string> = {
  goals: '攒钱目标',
  savings: '存钱计划',
  groups: '搭子（共同消费）',
  memories: '管家记忆',
  sharecard: '月报分享卡',
};

interface GateExplanation {
  text: string;
  /** Until it opens, when the text names them. */
  daysLeft: number | null;
}

/** Says why a feature is closed for the family; null when it is open, or when nobody can tell. */
export async function explainGate(feature: string): Promise<GateExplanation | null> {
  const family = await fetchFamilyMe().catch(() => null);
  const state = family?.features?.[feature];
  if (state === undefined || state === null || state === true) return null;
  const eta = family?.featureEta?.[feature];
  const label = eta?.label || GATE_LABEL[feature] || '这个功能';
  const daysLeft = Number(eta?.daysLeft) > 0 ? Number(eta?.daysLeft) : null;
  const text = daysLeft
    ? `${label}还在长，还差 ${daysLeft} 天开门。先记着账，到了它自己会出现。`
    : `${label}还没开。先记着账，到了它自己会出现。`;
  return { text, daysLeft };
}

/** Reads what belongs to a feature; while that is closed it fails with a `ClosedFeature` that says so. */
export async function readOf<T>(feature: string, read: () => Promise<T>): Promise<T> {
  try {
    return await read();
  } catch (error) {
    const gate =
      error instanceof ApiError && error.code === 404 ? await explainGate(feature) : null;
    throw gate ? new ClosedFeature(gate.text) : error;
  }
}
