import { useState } from 'react';
import { View } from 'react-native';
import { LegalSheet } from '../../src/auth/LegalSheet';
import { WxCompleteScreen } from '../../src/auth/WxCompleteScreen';
import { Button } from '../../src/ui/kit/Button';
import { toast } from '../../src/ui/kit/toast';

/** What signing in shows on a phone alone or on request; the legal texts need a running server. */
export default function SignInExhibit() {
  const [legal, setLegal] = useState(false);
  return (
    <>
      <Button label="LegalSheet" onPress={() => setLegal(true)} />
      <View style={{ marginHorizontal: -16 }}>
        <WxCompleteScreen
          ticket="none"
          onDone={() => toast('onDone')}
          onBack={() => toast('onBack')}
        />
      </View>
      <LegalSheet visible={legal} onClose={() => setLegal(false)} />
    </>
  );
}
