import type { Database } from '../db/database.ts';
import { Refusal } from '../http/refusal.ts';
import { daysBetween, wallDay } from '../values/clock.ts';

/** What can be kept closed for a family, with the names that the app shows. */
const LABELS = {
  memories: '管家记忆',
  sharecard: '月报分享卡',
  groups: '搭子（共同消费）',
  savings: '存钱计划',
  goals: '攒钱目标',
  photos: '拍照记账',
  import_batch: '批量导入',
  backup: '云端加密备份',
  reminder_call: '到期来电式提醒',
  multi_currency: '外币记账',
};

export type Feature = keyof typeof LABELS;

/** Which features are open for a family, and how many days the others still take where known. */
export function featuresOf(db: Database, familyId: number) {
  const features = Object.fromEntries(Object.keys(LABELS).map((key) => [key, true]));
  const featureEta: Record<string, { label: string; daysLeft: number }> = {};
  for (const { feature, opens_on } of closedFeatures(db, familyId)) {
    features[feature] = false;
    featureEta[feature] = {
      label: LABELS[feature],
      daysLeft: opens_on ? daysBetween(wallDay(), opens_on) : 0,
    };
  }
  return { features, featureEta };
}

export function isFeatureOpen(db: Database, familyId: number, feature: Feature): boolean {
  return !closedFeatures(db, familyId).some((closed) => closed.feature === feature);
}

/** Refuses the call while the feature is closed for the family; the app then looks up why. */
export function requireFeature(db: Database, familyId: number, feature: Feature) {
  if (!isFeatureOpen(db, familyId, feature)) throw new Refusal(404, `${LABELS[feature]}还没开`);
}

function closedFeatures(db: Database, familyId: number) {
  return db.all<{ feature: Feature; opens_on: string | null }>(
    `SELECT feature, opens_on FROM closed_features
      WHERE family_id = ? AND (opens_on IS NULL OR opens_on > ?)`,
    familyId,
    wallDay(),
  );
}
