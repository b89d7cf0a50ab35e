import { CAT_ICON_SHAPES } from './categoryShapes';
import { ShapeDrawing } from './ShapeDrawing';

interface CatIconProps {
  /** The server's word for the drawing. */
  slug?: string | null;
  size?: number;
  color: string;
  /** In units of the icon's canvas, which is 24 wide. */
  strokeWidth?: number;
}

export function hasCatIcon(slug?: string | null): boolean {
  return Boolean(slug) && Object.hasOwn(CAT_ICON_SHAPES, slug ?? '');
}

/** The drawing that the server names for a category; nothing, and no room, for a word without one. */
export function CatIcon({ slug, size = 20, color, strokeWidth = 2 }: CatIconProps) {
  if (!slug || !hasCatIcon(slug)) return null;
  return (
    <ShapeDrawing
      shapes={CAT_ICON_SHAPES[slug] ?? []}
      size={size}
      color={color}
      strokeWidth={strokeWidth}
    />
  );
}
