import { PixelRatio } from 'react-native';

/** How much larger than usual the user wants texts. */
export const textScale = () => PixelRatio.getFontScale();

/** Has the texts of some styles follow that size, and centred ones break evenly; the phone sees to it by itself. */
export const typeset = <T>(styles: T): T => styles;
