import { Dimensions, PixelRatio } from 'react-native';
import {
  dateLocale,
  deviceModel,
  type NativeMetrics,
  nativeMetrics,
} from '../../platform/telemetry';

/** The facts about the phone that every kind of report may carry. */
export interface DeviceInfo {
  brand: string;
  model: string;
  os: string;
  osVersion: string;
  /** Physical pixels. */
  screenW: number | null;
  screenH: number | null;
  density: number | null;
  lang: string;
}

/** The rounded number, or undefined when there is none between the two bounds. */
export function within(value: unknown, least: number, most: number): number | undefined {
  const whole = typeof value === 'number' ? Math.round(value) : Number.NaN;
  return whole >= least && whole <= most ? whole : undefined;
}

const cut = (text: string | undefined, length: number) => text?.slice(0, length) || undefined;

export function deviceInfo(): DeviceInfo {
  const { brand, model, os, osVersion } = deviceModel();
  const { width, height } = Dimensions.get('screen');
  const ratio = PixelRatio.get();
  return {
    brand: brand.slice(0, 40),
    model: model.slice(0, 60),
    os,
    osVersion: osVersion.slice(0, 20),
    screenW: within(width * ratio, 1, 65_534) ?? null,
    screenH: within(height * ratio, 1, 65_534) ?? null,
    density: ratio > 0 && ratio < 10 ? Math.round(ratio * 100) / 100 : null,
    lang: dateLocale().slice(0, 16),
  };
}

/** The version of the installed app; empty until `readMetrics` has learned it. */
export let appVersion = '';

export async function readMetrics(): Promise<NativeMetrics> {
  const metrics = await nativeMetrics();
  appVersion = cut(metrics.versionName, 20) ?? appVersion;
  return metrics;
}

/** What the phone knows about its hardware; facts that are missing or make no sense are left out. */
export function hardwareInfo(metrics: NativeMetrics) {
  return {
    gpu: cut(metrics.gpu, 80),
    screenPxW: within(metrics.screenPxW, 1, 65_535),
    screenPxH: within(metrics.screenPxH, 1, 65_535),
    densityDpi: within(metrics.densityDpi, 1, 2_000),
    memGb: within((metrics.totalMemMb ?? 0) / 1024, 1, 128),
    cpuCores: within(metrics.cpuCores, 1, 64),
    abi: cut(metrics.abi, 16),
    isEmu: metrics.isEmu === true || undefined,
    storageMb: within(metrics.appStorageMb, 0, 1_000_000),
    osRelease: cut(metrics.osRelease, 40),
    installChannel: cut(metrics.installChannel, 64),
  };
}
