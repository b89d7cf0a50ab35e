import { useState } from 'react';
import { View } from 'react-native';
import { LegalSheet } from '../../src/auth/LegalSheet';
import { LoginScreen } from '../../src/auth/LoginScreen';
import { WxCompleteScreen } from '../../src/auth/WxCompleteScreen';
import { Button } from '../../src/ui/kit/Button';
import { toast } from '../../src/ui/kit/toast';

/** The screens of signing in; the legal texts need a running server. */
export default function SignInExhibit() {
  const [legal, setLegal] = useState(false);
  return (
    <View style={{ margin: -16, gap: 40 }}>
      <View style={{ height: 844 }}>
        <LoginScreen onLoggedIn={() => toast('onLoggedIn')} />
      </View>
      <WxCompleteScreen
        ticket="none"
        invite=""
        onDone={() => toast('onDone')}
        onBack={() => toast('onBack')}
      />
      <Button label="LegalSheet" onPress={() => setLegal(true)} />
      <LegalSheet visible={legal} onClose={() => setLegal(false)} />
    </View>
  );
}
