import type { AccountBrandKey } from '../brands';
import { ACCOUNT_BRAND_SHAPES } from './brandShapes';
import { ShapeDrawing } from './ShapeDrawing';

interface AccountBrandIconProps {
  brand: AccountBrandKey | '';
  size?: number;
}

/** The badge of an account brand; nothing, and no room, for an account without one. */
export function AccountBrandIcon({ brand, size = 40 }: AccountBrandIconProps) {
  const shapes = ACCOUNT_BRAND_SHAPES[brand];
  return shapes ? <ShapeDrawing shapes={shapes} size={size} /> : null;
}
