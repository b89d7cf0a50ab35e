import { PixelRatio } from 'react-native';

/** How much larger than usual the user wants texts. */
export const textScale = () => PixelRatio.getFontScale();

/** Has the texts of some styles follow that size; the phone sees to it by itself. */
export const sizeTexts = <T>(styles: T): T => styles;
