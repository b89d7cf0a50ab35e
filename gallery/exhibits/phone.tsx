import { useState } from 'react';
import { Image, Text, View } from 'react-native';
import { type FeedbackKind, feedback } from '../../src/core/feedback';
import { type PickedImage, pickImage, pickImages } from '../../src/platform/media';
import { Button } from '../../src/ui/kit/Button';
import { PermissionNotice } from '../../src/ui/kit/PermissionNotice';
import { toast } from '../../src/ui/kit/toast';
import { Case } from '../Case';

const CUES: FeedbackKind[] = [
  'successExpense',
  'successIncome',
  'successEvent',
  'successAsset',
  'successRelay',
  'error',
];

/** What the app asks of the phone: permissions, cues for skin and ear, pictures. */
export default function PhoneExhibit() {
  const [images, setImages] = useState<PickedImage[]>([]);

  async function pick(choose: () => Promise<PickedImage[]>) {
    try {
      setImages(await choose());
    } catch (error) {
      toast(String(error), { tone: 'error' });
    }
  }

  async function takePhoto() {
    const photo = await pickImage('camera', { maxSide: 800 });
    return photo ? [photo] : [];
  }

  return (
    <>
      <Case name="refused">
        <PermissionNotice
          text="需要麦克风权限才能说话"
          onRetry={() => toast('retry')}
          onType={() => toast('type')}
        />
      </Case>
      <Case name="refused for good">
        <PermissionNotice
          text="麦克风权限被永久关闭了，去系统设置里打开才能说话"
          onType={() => toast('type')}
        />
      </Case>
      <Case name="cues">
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
          {CUES.map((cue) => (
            <Button
              key={cue}
              label={cue}
              size="sm"
              variant="secondary"
              haptic={false}
              onPress={() => feedback(cue)}
            />
          ))}
        </View>
      </Case>
      <Case name="pictures">
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <Button label="gallery" size="sm" onPress={() => pick(() => pickImages())} />
          <Button label="camera, 800" size="sm" onPress={() => pick(takePhoto)} />
        </View>
        {images.map((image) => (
          <View key={image.path} style={{ gap: 4 }}>
            <Image source={{ uri: image.uri }} style={{ height: 160 }} resizeMode="contain" />
            <Text>{`${image.name} ${image.type}`}</Text>
          </View>
        ))}
      </Case>
    </>
  );
}
