/*
 * Keeps one animated value for each property of a look and moves them together when the look's
 * content or the duration changes. `PLAIN` fills in what a look leaves out, so a property that is
 * dropped eases back to its plain value.
 */
import { useEffect, useState } from 'react';
import { Animated, type ViewProps } from 'react-native';
import { EASE } from '../theme/motion';
import { type Look, PLAIN } from './look';

export interface EaseToProps extends ViewProps {
  look: Look;
  duration: number;
}

const PROPERTIES = Object.keys(PLAIN) as (keyof Look)[];

/** A view that eases from the look it has to each new one. */
export function EaseTo({ look, duration, style, ...rest }: EaseToProps) {
  const target = { ...PLAIN, ...look };
  // Made once, from the first look, so the view starts there without a move.
  const [values] = useState(() => {
    const value = (property: keyof Look) => new Animated.Value(target[property]);
    return {
      opacity: value('opacity'),
      translateY: value('translateY'),
      scale: value('scale'),
      scaleX: value('scaleX'),
      rotate: value('rotate'),
    };
  });
  // Compared as text: an equal look in a new object doesn't start the effect again.
  const wanted = JSON.stringify(target);

  useEffect(() => {
    const to: Required<Look> = JSON.parse(wanted);
    const moves = PROPERTIES.map((property) =>
      Animated.timing(values[property], {
        toValue: to[property],
        duration,
        easing: EASE,
        useNativeDriver: true,
      }),
    );
    Animated.parallel(moves).start();
  }, [wanted, duration, values]);

  return <Animated.View {...rest} style={[style, animatedLook(values)]} />;
}

function animatedLook(values: Record<keyof Look, Animated.Value>) {
  // Turns the number into the text a rotation needs: 90 becomes "90deg".
  const rotate = values.rotate.interpolate({
    inputRange: [-360, 360],
    outputRange: ['-360deg', '360deg'],
  });
  return {
    opacity: values.opacity,
    transform: [
      { translateY: values.translateY },
      { rotate },
      { scale: values.scale },
      { scaleX: values.scaleX },
    ],
  };
}
