import {View} from 'react-native';

/** Further than any screen reaches. */
const REACH = 2000;

type CutoutOverlayProps = {
  color: string;
  /** Of the frame that it stands in. */
  borderWidth?: number;
  borderRadius?: number;
};

/**
 * Darkens everything around the frame that it stands in, as far as the frame's surroundings let it. A border costs
 * phones nothing; a shadow as wide is a picture of thousands of points, which iOS may refuse to draw.
 */
export const CutoutOverlay = ({color, borderWidth = 0, borderRadius}: CutoutOverlayProps) => {
  const inset = -(REACH + borderWidth);
  return (
    <View
      style={{
        position: 'absolute',
        inset,
        borderWidth: REACH,
        borderRadius: borderRadius && borderRadius + REACH,
        borderColor: color,
        pointerEvents: 'none',
      }}
    />
  );
};
