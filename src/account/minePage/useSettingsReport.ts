/*
 * Sends the switches from an effect that depends on each value, not on the objects holding them.
 */
import { useEffect, useRef } from 'react';
import type { PushPrefs } from '../../../contract/people';
import type { FeedbackPrefs } from '../../core/feedback';
import { reportSettings } from '../../core/telemetry/reports';

/** Tells how the switches stand when the page opens, and again after each change. */
export function useSettingsReport(
  { sound, haptics }: FeedbackPrefs,
  { repay, assign, partner }: PushPrefs,
  calls: boolean | undefined,
) {
  // A ref, as changing it must not render again.
  const reported = useRef(false);
  useEffect(() => {
    // While calls is undefined, call_reminder is left out instead of being sent as false.
    void reportSettings({
      sound,
      haptics,
      push_repay: repay,
      push_assign: assign,
      push_partner: partner,
      ...(calls !== undefined && { call_reminder: calls }),
      changed: reported.current,
    });
    // Set after the first report, which therefore goes out with changed false.
    reported.current = true;
  }, [sound, haptics, repay, assign, partner, calls]);
}
