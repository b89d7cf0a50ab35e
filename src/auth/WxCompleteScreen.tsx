/*
 * Collects what an account needs beyond the WeChat identity and trades it, together with the
 * ticket, for a session. The typed texts sit in one object that `edit` updates, and `submit` runs
 * `signUp` through useWrites, which supplies the busy state and the error text. The versions of
 * the legal texts are read on their own and must be there before anything is sent, since the
 * request names the versions agreed to. The session goes to onDone; keeping it is the owner's
 * task.
 */
import { useState } from 'react';
import { ScrollView, Text, type TextInputProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AuthResult } from '../../contract/people';
import { useRead } from '../core/net/useRead';
import { useWrites } from '../core/net/useWrites';
import { useT } from '../i18n/i18n';
import { themedStyles } from '../ui/theme/tokens';
import { isPhone, MIN_PASSWORD, NO_TEXTS, phoneDigits } from './AccountForm';
import { Agreement } from './Agreement';
import { BackLink } from './BackLink';
import { LoginField } from './LoginField';
import { SubmitButton } from './SubmitButton';
import { completeWechatSignup, fetchLegalVersions, type LegalVersions } from './service';

interface Props {
  /** Of the server, for the WeChat user who has no account yet. */
  ticket: string;
  /** The code of the family that the user was invited to, or an empty text. */
  invite: string;
  /**
   * Called after the server has made the account, with the session still to be stored.
   */
  onDone: (session: AuthResult) => void;
  onBack: () => void;
}

/** Makes the account of a WeChat user, with a phone number and a password. */
export function WxCompleteScreen({ ticket, invite, onDone, onBack }: Props) {
  const t = useT();
  const { top, bottom } = useSafeAreaInsets();
  // The invite is a starting value: the user may change or clear it, and a later change of the
  // prop doesn't overwrite the field.
  const [texts, setTexts] = useState({ ...NO_TEXTS, invite });
  // Starts unticked whatever was agreed to on the login screen, so consent is given again here.
  const [agreed, setAgreed] = useState(false);
  // Serves two ends: Agreement draws from it, and `signUp` takes the version numbers from it.
  const versions = useRead(fetchLegalVersions);
  const { busy, note: error, write } = useWrites();

  // Nickname and invite are left out because both may stay empty. The password's length counts
  // spaces too, as it is sent untrimmed.
  const ready = isPhone(texts.account) && texts.password.length >= MIN_PASSWORD && agreed;

  // Without the versions nothing is sent. The check also narrows the type, so `signUp` can rely on
  // both versions being there.
  function submit() {
    const { data } = versions;
    if (data) void write(() => signUp(data), t('ms.wx.regFailed'));
  }

  // Runs inside `write`, so it lets a failure pass through instead of catching it; the text for a
  // failed registration is handed over beside it.
  async function signUp({ privacy, terms }: LegalVersions) {
    // Phone, nickname and invite lose the spaces around them, so ' abc ' as a nickname is sent as
    // 'abc' and a blank one as ''. The password goes as typed, because a space may be part of it.
    const session = await completeWechatSignup({
      ticket,
      phone: texts.account.trim(),
      password: texts.password,
      nickname: texts.nickname.trim(),
      inviteCode: texts.invite.trim(),
      privacyVersion: privacy.version,
      termsVersion: terms.version,
    });
    // Not reached when the request fails, so the form stays with its texts for another try.
    onDone(session);
  }

  // Merges one change into the latest texts: edit({ nickname: 'abc' }) leaves the phone number,
  // password and invite alone. Replacing the whole object would lose them.
  const edit = (change: Partial<typeof texts>) => setTexts((before) => ({ ...before, ...change }));

  // The phone field passes through phoneDigits at each edit, so the state holds the cleaned text
  // and not the raw input. The line about sharing follows the trimmed invite: it appears with the
  // first visible character and not for mere spaces. The button waits for `ready` and for the
  // legal versions.
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.screen, { paddingTop: top + 16, paddingBottom: bottom + 16 }]}
    >
      <BackLink label={t('ms.wx.back')} onPress={onBack} />
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('ms.wx.title')}
        </Text>
        <Text style={styles.sub}>{t('ms.wx.sub')}</Text>
      </View>
      <Field
        label={t('ms.wx.phoneLabel')}
        placeholder={t('ms.wx.phonePlaceholder')}
        value={texts.account}
        onChangeText={(text) => edit({ account: phoneDigits(text) })}
        autoComplete="tel"
        keyboardType="number-pad"
      />
      <View style={styles.field}>
        <Text style={styles.label}>{t('ms.wx.smsLabel')}</Text>
        <View style={styles.sms}>
          <View style={styles.smsField}>
            <LoginField editable={false} placeholder={t('ms.wx.smsPlaceholder')} />
          </View>
          <View style={styles.smsButton}>
            <Text style={styles.smsButtonText}>{t('ms.wx.smsButton')}</Text>
          </View>
        </View>
      </View>
      <Field
        label={t('ms.wx.pwdLabel')}
        placeholder={t('ms.wx.pwdPlaceholder')}
        value={texts.password}
        onChangeText={(password) => edit({ password })}
        autoComplete="new-password"
        secureTextEntry
        maxLength={64}
      />
      <Field
        label={t('ms.wx.nicknameLabel')}
        placeholder={t('ms.wx.nicknamePlaceholder')}
        value={texts.nickname}
        onChangeText={(nickname) => edit({ nickname })}
        maxLength={20}
      />
      <Field
        label={t('ms.wx.inviteLabel')}
        placeholder={t('ms.wx.invitePlaceholder')}
        value={texts.invite}
        onChangeText={(invite) => edit({ invite })}
        autoCapitalize="none"
        maxLength={32}
      />
      {texts.invite.trim() !== '' && (
        <Text accessibilityLiveRegion="polite" style={styles.shared}>
          {t('login.shared')}
        </Text>
      )}
      <Agreement agreed={agreed} onChange={setAgreed} versions={versions} />
      {error ? (
        <Text accessibilityRole="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
      <SubmitButton
        label={t('ms.wx.submit')}
        busyLabel={t('ms.wx.creating')}
        busy={busy}
        disabled={!ready || !versions.data}
        onPress={submit}
      />
      <Text style={styles.foot}>{t('ms.wx.foot')}</Text>
    </ScrollView>
  );
}

/**
 * Uses one label twice, as the text above the input and as its name for screen readers. It is
 * taken out of the props, so the rest can go to LoginField unchanged; being spread last, they win
 * over the two defaults before them.
 */
function Field({ label, ...input }: TextInputProps & { label: string }) {
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <LoginField marksFocus accessibilityLabel={label} {...input} />
    </View>
  );
}

/**
 * The fields share `field` and `label` with the SMS row, which is built by hand because a button
 * stands beside its input; a change to either style keeps them aligned.
 */
const styles = themedStyles((t) => ({
  screen: { paddingHorizontal: t.space.xl, gap: t.space.lg },
  head: { gap: t.space.sm },
  title: { fontSize: 22, fontWeight: t.weight.semibold, color: t.text },
  sub: { fontSize: t.font.md, lineHeight: 22, color: t.textSub },
  field: { gap: t.space.sm },
  label: { fontSize: t.font.sm, fontWeight: t.weight.medium, color: t.textSub },
  // Announces what is to come; there is nothing to do here yet.
  sms: { flexDirection: 'row', gap: t.space.sm, opacity: 0.5 },
  smsField: { flex: 1 },
  smsButton: {
    justifyContent: 'center',
    paddingHorizontal: t.space.lg,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: t.line,
  },
  smsButtonText: { fontSize: t.font.base, color: t.textSub },
  shared: { fontSize: t.font.base, lineHeight: 20, color: t.text },
  error: { fontSize: t.font.base, textAlign: 'center', color: t.expense },
  foot: { fontSize: t.font.xs, textAlign: 'center', color: t.textSub },
}));
