/*
 * Draws the fields and buttons for signing in with an account or registering a phone number. The
 * texts, the mode and the permission to submit belong to the parent; edits and presses go up
 * through callbacks and come back as props. Registering adds two rows and swaps the labels, the
 * keyboard and the hint, while each row keeps a fixed place that sets its turn in the animation.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useT } from '../i18n/i18n';
import { PressableScale } from '../ui/kit/PressableScale';
import { SWAP } from '../ui/theme/motion';
import { useTheme } from '../ui/theme/ThemeProvider';
import { themedStyles } from '../ui/theme/tokens';
import { LoginField } from './LoginField';
import { SubmitButton } from './SubmitButton';
import { SwapPart } from './SwapPart';

interface AccountTexts {
  account: string;
  password: string;
  nickname: string;
  invite: string;
}

export const NO_TEXTS: AccountTexts = { account: '', password: '', nickname: '', invite: '' };

/** Whether a text, blanks around it aside, is a phone number that can be registered. */
export const isPhone = (text: string) => /^1\d{10}$/.test(text.trim());

/** The digits of a phone number, however it was typed or pasted: "+86 139 0000 1111" as "13900001111". */
export const phoneDigits = (text: string) => text.replace(/^\s*\+86|\D/g, '').slice(0, 11);

/**
 * In characters. In this form it only decides which hint is shown.
 */
export const MIN_PASSWORD = 6;

interface Props {
  /** Whether this form is the one in sight. */
  shown: boolean;
  /**
   * Held by the parent, so they outlast a switch between signing in and registering.
   */
  texts: AccountTexts;
  /**
   * Gets just the field that changed, such as { password }, so the parent must merge it into the
   * other texts.
   */
  onEdit: (change: Partial<AccountTexts>) => void;
  registering: boolean;
  onRegistering: (registering: boolean) => void;
  busy: boolean;
  /**
   * Decided by the parent and used here to disable the button.
   */
  canSubmit: boolean;
  onSubmit: () => void;
  onSwitchMethod: () => void;
}

/** Signs in with an account name or registers a phone number; its rows come and go one after the other. */
export function AccountForm(props: Props) {
  const { shown, texts, onEdit, registering, onRegistering, busy, canSubmit, onSubmit } = props;
  const t = useT();
  const { palette } = useTheme();
  const passwordRule = `${t('login.password')} · ${t('ms.wx.pwdPlaceholder')}`;
  // An empty password isn't called too short, so an untouched form shows no complaint. "12345" is
  // too short, "123456" is not.
  const tooShort = texts.password !== '' && texts.password.length < MIN_PASSWORD;
  const joins = texts.invite.trim() !== '';
  // Matters while registering. An account name typed for signing in stays as it was after the
  // switch, so "anna" brings up the request for a phone number until the field is edited.
  const noPhone = texts.account !== '' && !isPhone(texts.account);
  // Shared by all fields: they are locked while a request runs, and the keyboard's submit key
  // calls onSubmit whatever canSubmit says.
  const field = { editable: !busy, onSubmitEditing: onSubmit };

  // While registering, the account field keeps digits only; for signing in it takes the text as
  // typed, since names may hold letters. The hint names one thing at a time: first the phone
  // number, then the password, then what the invite leads to. With "139" and "abc" it asks for the
  // number, and once that has its 11 digits, for a longer password. The last row leads back to
  // signing in while registering, and otherwise to the other login method.
  return (
    <View style={styles.form}>
      <Row at={0} shown={shown}>
        <LoginField
          {...field}
          marksFocus={shown}
          placeholder={t(registering ? 'login.phone.register' : 'login.phone.account')}
          value={texts.account}
          onChangeText={(text) => onEdit({ account: registering ? phoneDigits(text) : text })}
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          importantForAutofill="no"
          keyboardType={registering ? 'number-pad' : 'default'}
        />
      </Row>
      <Row at={1} shown={shown}>
        <LoginField
          {...field}
          marksFocus={shown}
          accessibilityLabel={t('login.password')}
          placeholder={registering ? passwordRule : t('login.password')}
          value={texts.password}
          onChangeText={(password) => onEdit({ password })}
          autoComplete="off"
          importantForAutofill="no"
          secureTextEntry
        />
      </Row>
      {registering && (
        <>
          <Row at={2} shown={shown}>
            <LoginField
              {...field}
              placeholder={t('login.nickname')}
              value={texts.nickname}
              onChangeText={(nickname) => onEdit({ nickname })}
              maxLength={20}
            />
          </Row>
          <Row at={3} shown={shown}>
            <LoginField
              {...field}
              placeholder={t('login.invite')}
              value={texts.invite}
              onChangeText={(invite) => onEdit({ invite })}
              autoCapitalize="none"
              autoCorrect={false}
              maxLength={12}
            />
          </Row>
        </>
      )}
      <Row at={4} shown={shown}>
        <SubmitButton
          label={t(registering ? 'login.submit.register' : 'login.submit.login')}
          busy={busy}
          disabled={!canSubmit}
          onPress={onSubmit}
        />
      </Row>
      <Row at={5} shown={shown}>
        {registering ? (
          <Text accessibilityLiveRegion="polite" style={[styles.hint, joins && styles.strong]}>
            {noPhone
              ? t('login.phone.register')
              : tooShort
                ? passwordRule
                : t(joins ? 'login.shared' : 'login.noSms')}
          </Text>
        ) : (
          <PressableScale disabled={busy} onPress={() => onRegistering(true)} style={styles.link}>
            <Text style={[styles.linkText, { color: palette.primary }]}>
              {t('login.noAccount')}
            </Text>
          </PressableScale>
        )}
      </Row>
      <Row at={6} shown={shown}>
        <PressableScale
          disabled={busy}
          onPress={registering ? () => onRegistering(false) : props.onSwitchMethod}
          style={styles.link}
        >
          <Text style={styles.back}>
            {t(registering ? 'login.haveAccount' : 'login.switchMethod')}
          </Text>
        </PressableScale>
      </Row>
    </View>
  );
}

/** A row takes its turn by its place, whether or not the rows of a registration show. */
function Row({ at, shown, children }: { at: number; shown: boolean; children: ReactNode }) {
  // Places are turned into fractions of the whole swap. If the stagger were 40 and the duration
  // 400, place 2 would begin at 0.1 + 0.2 = 0.3 and end at 0.66. From a start of 0.58 on, the end
  // is held at 0.94, so late rows move in a shorter span and still finish before the swap does.
  const from = 0.1 + (at * SWAP.stagger) / SWAP.duration;
  return (
    <SwapPart shown={shown} from={from} to={Math.min(from + 0.36, 0.94)}>
      {children}
    </SwapPart>
  );
}

/**
 * The hint's line height equals the least height of a link, so a one-line hint takes the same room
 * as the link it replaces and the rows below stay put.
 */
const styles = themedStyles((t) => ({
  form: { gap: t.space.md },
  hint: { fontSize: t.font.base, lineHeight: 32, textAlign: 'center', color: t.textSub },
  strong: { color: t.text },
  link: { alignSelf: 'center', minHeight: 32, justifyContent: 'center' },
  linkText: { fontSize: t.font.base, fontWeight: t.weight.medium },
  back: { fontSize: t.font.base, color: t.textSub },
}));
