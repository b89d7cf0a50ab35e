import { type ReactNode, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { ANIM_ON, EASE_CSS } from '../theme/motion';

const MOTION = { duration: 260, easing: EASE_CSS };
/** What is cut at the foot fades over so many pixels, until there is room for it. */
const FADE = 48;
const FADING = {
  maskImage: Array(2).fill(`linear-gradient(to top, transparent, #000 ${FADE}px)`),
  maskSize: Array(2).fill(`100% calc(100% + ${FADE}px)`),
  maskPosition: [`0 ${-FADE}px`, '0 0'],
};

export function Growing({ children }: { children: ReactNode }) {
  const frame = useRef<View>(null);
  const content = useRef<View>(null);

  useEffect(() => {
    // In the browser a view is its element.
    const outer = frame.current as unknown as HTMLElement;
    const inner = content.current as unknown as HTMLElement;
    let height = inner.offsetHeight;
    let running: Animation | undefined;
    // Told of each new height before the browser draws it.
    const observer = new ResizeObserver(() => {
      const from = running?.playState === 'running' ? outer.offsetHeight : height;
      height = inner.offsetHeight;
      running?.cancel();
      if (!ANIM_ON || from === height) return;
      const frames = [from, height].map((px) => ({ height: `${px}px`, overflow: 'clip' }));
      running = outer.animate(frames, MOTION);
      outer.animate(FADING, { duration: MOTION.duration, easing: 'ease-in' });
    });
    observer.observe(inner);
    return () => observer.disconnect();
  }, []);

  return (
    <View ref={frame}>
      <View ref={content}>{children}</View>
    </View>
  );
}
