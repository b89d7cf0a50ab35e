import type { CategoryIconName } from './categoryIconName';
import { CAT_ICON_SHAPES } from './categoryShapes';
import { ShapeDrawing } from './ShapeDrawing';

interface CategoryIconProps {
  name: CategoryIconName;
  size?: number;
  color?: string;
  /** In units of the icon's canvas, which is 24 wide. */
  strokeWidth?: number;
}

/** The drawing that the app itself chooses for a top-level category. */
export function CategoryIcon({
  name,
  size = 20,
  color = '#603323',
  strokeWidth = 2,
}: CategoryIconProps) {
  return (
    <ShapeDrawing
      shapes={CAT_ICON_SHAPES[name] ?? []}
      size={size}
      color={color}
      strokeWidth={strokeWidth}
    />
  );
}
