/*
 * Presets `PageRow` as a small row without side padding, its divider starting at the left edge.
 */
import type { ReactNode } from 'react';
import { PageRow } from './PageRow';

interface SetRowProps {
  label: ReactNode;
  value?: ReactNode;
  onPress?: () => void;
  last?: boolean;
}

/** A compact row of settings, as wide as its card. */
export function SetRow({ label, value, onPress, last }: SetRowProps) {
  // The chevron needs both a value and a handler; a pressable row without a value shows none.
  return (
    <PageRow
      title={label}
      value={value}
      chevron={value != null && onPress !== undefined}
      onPress={onPress}
      last={last}
      size="sm"
      dividerInset={0}
      style={{ paddingHorizontal: 0, paddingVertical: 12 }}
    />
  );
}
