/*
 * Checks three password fields, sends the change and then ends the login on this device. A hold on
 * the login is taken before the request and kept in a ref, so it outlives renders and can be let
 * go from several places. Success and a plain failure release it at once. When the change may have
 * gone through without an answer, it stays until the form unmounts or a later attempt settles.
 */
import { useCallback, useEffect, useRef } from 'react';
import { Text } from 'react-native';
import { changePassword } from '../../auth/service';
import { maybeDone } from '../../core/net/apiError';
import { clearToken, holdLogin } from '../../core/net/session';
import { useWrites } from '../../core/net/useWrites';
import { useT } from '../../i18n/i18n';
import { FormField } from '../../ui/kit/FormField';
import { textStyles } from '../../ui/listing/textStyles';
import { type Mistakes, useForm } from '../../ui/listing/useForm';
import { SaveFoot } from './SaveFoot';

interface PasswordFormProps {
  /** The login has ended with the old password. */
  onUnauthorized: () => void;
  onClose: () => void;
}

interface Passwords {
  old: string;
  next: string;
  again: string;
}

/**
 * Applies to the new password; the old one merely has to be filled in, however short it is.
 */
const SHORTEST = 6;

/**
 * Reports one mistake at a time, from the top field down, and empty fields before anything else.
 * With "abc" and "abd" as new passwords the user reads that it is too short; the mismatch comes up
 * once the length is right.
 */
function mistakesIn({ old, next, again }: Passwords): Mistakes<Passwords> {
  if (!old) return { old: 'ms.fam.pwdAllRequired' };
  if (!next) return { next: 'ms.fam.pwdAllRequired' };
  if (!again) return { again: 'ms.fam.pwdAllRequired' };
  if (next.length < SHORTEST) return { next: 'ms.fam.pwdTooShort' };
  return next === again ? {} : { again: 'ms.fam.pwdMismatch' };
}

/** Another password; the user then signs in with it. */
export function PasswordForm({ onUnauthorized, onClose }: PasswordFormProps) {
  const t = useT();
  const form = useForm<Passwords>({ old: '', next: '', again: '' }, mistakesIn);
  const { busy, note, write } = useWrites({ onUnauthorized });
  const field = (name: keyof Passwords, label: string) => ({
    ...form.text(name),
    label,
    kind: 'password' as const,
    autoCapitalize: 'none' as const,
    editable: !busy,
  });

  // A change ends the login at once: when its answer is lost, the user reads that before they have to
  // sign in again.
  const release = useRef<(() => void) | null>(null);
  // Can be called repeatedly: the ref is emptied after the release, so a second call does nothing.
  // The empty dependency list keeps the function the same between renders, so the effect below
  // cleans up on unmount and not after each render.
  const letGo = useCallback(() => {
    release.current?.();
    release.current = null;
  }, []);
  useEffect(() => letGo, [letGo]);

  function save() {
    if (!form.check()) return;
    void write(async () => {
      // A retry after an unclear answer still has the hold of the first attempt; taking another
      // would overwrite the first release function and leave that hold without an end.
      release.current ??= holdLogin();
      try {
        await changePassword(form.fields.old, form.fields.next);
      } catch (error) {
        // The hold is deliberately not released on this path, so the message can be read before
        // the login ends.
        if (maybeDone(error)) throw new Error(t('ms.fam.pwdMaybe'));
        letGo();
        throw error;
      }
      // The order matters: the hold goes first, then the token is cleared and awaited, and
      // onUnauthorized runs when the token is already gone.
      letGo();
      await clearToken();
      onUnauthorized();
    }, t('ms.fam.opFailed'));
  }

  return (
    <>
      <Text style={textStyles.text}>{t('ms.fam.dangerPwdHint')}</Text>
      <FormField {...field('old', t('ms.fam.pwdOld'))} autoComplete="current-password" />
      <FormField {...field('next', t('ms.fam.pwdNew'))} autoComplete="new-password" />
      <FormField {...field('again', t('ms.fam.pwdConfirm'))} autoComplete="new-password" />
      <SaveFoot
        writes={{ busy, error: note }}
        cancel={t('ms.fam.cancel')}
        onCancel={onClose}
        save={t('ms.fam.pwdPaperSubmit')}
        onSave={save}
      />
    </>
  );
}
