import { Image, type ImageProps, View } from 'react-native';
import { usePicture } from './picture';

interface AuthImageProps extends Omit<ImageProps, 'source' | 'onError'> {
  url: string;
  onError?: () => void;
}

/**
 * A picture that the server gives only to people who are signed in. An empty place of the same size
 * stands for it until it has come, and when it can't.
 */
export function AuthImage({ url, onError, ...rest }: AuthImageProps) {
  const source = usePicture(url, onError);
  if (!source) return <View style={rest.style} />;
  return <Image {...rest} source={source} onError={onError} />;
}
