/*
 * Offers WeChat sign-in as the main button and the account form as the second one. It keeps no
 * state: the owner passes in what holds the buttons back and gets the presses through the two
 * callbacks.
 */
import { View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { useT } from '../i18n/i18n';
import { Button } from '../ui/kit/Button';
import { themedStyles, tokens } from '../ui/theme/tokens';
import { SubmitButton } from './SubmitButton';

interface Props {
  /**
   * Until the terms are agreed to, neither way can be taken.
   */
  agreed: boolean;
  /**
   * Puts the spinner on the WeChat button alone. The account button stays usable, so a user whose
   * WeChat attempt hangs can still move on to the form.
   */
  busy: boolean;
  /**
   * Turns the account button off during a swap, when the login screen would ignore the press
   * anyway.
   */
  swapping: boolean;
  onWechat: () => void;
  onAccount: () => void;
}

/** The first view of the login screen: WeChat, or on to the account form. */
export function WechatChoice({ agreed, busy, swapping, onWechat, onAccount }: Props) {
  const t = useT();
  return (
    <View style={styles.choice}>
      <SubmitButton
        label={t('login.wechat')}
        icon={<WechatGlyph />}
        fill={tokens.chipWechat}
        color="#FFFFFF"
        busy={busy}
        disabled={!agreed}
        onPress={onWechat}
      />
      <Button
        block
        size="lg"
        variant="secondary"
        label={t('login.account')}
        disabled={!agreed || swapping}
        onPress={onAccount}
      />
    </View>
  );
}

/** Two speech bubbles with eyes, the front one over the back one. */
function WechatGlyph() {
  // The even-odd rule leaves the small circles inside each bubble unfilled, and these holes are
  // the eyes.
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24" fill="#FFFFFF" fillRule="evenodd">
      <Path d="M9.2 3.5C4.9 3.5 1.5 6.4 1.5 10c0 2 1.1 3.8 2.8 5l-.7 2.2 2.5-1.3c.9.3 1.8.4 2.7.5a5.7 5.7 0 0 1-.2-1.5c0-3.4 3.3-6.1 7.3-6.1h.8c-.7-3-3.8-5.3-7.5-5.3zM6.6 7a1 1 0 1 1 0 2 1 1 0 0 1 0-2zm5.2 0a1 1 0 1 1 0 2 1 1 0 0 1 0-2z" />
      <Path d="M16.1 9.8c-3.6 0-6.5 2.3-6.5 5.2s2.9 5.2 6.5 5.2c.8 0 1.5-.1 2.2-.3l2 1.1-.6-1.8c1.7-1 2.8-2.5 2.8-4.2 0-2.9-2.9-5.2-6.4-5.2zm-2.1 2.9a.85.85 0 1 1 0 1.7.85.85 0 0 1 0-1.7zm4.2 0a.85.85 0 1 1 0 1.7.85.85 0 0 1 0-1.7z" />
    </Svg>
  );
}

const styles = themedStyles((t) => ({ choice: { gap: t.space.md } }));
