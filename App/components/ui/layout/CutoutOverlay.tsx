import {View} from 'react-native';

/** Longer than the distance from the frame to the edges of the screen. */
const REACH = 2000;

type CutoutOverlayProps = {
  color: string;
  /** Border width of the parent frame. */
  borderWidth?: number;
  borderRadius?: number;
};

/**
 * Darkens everything around its parent frame, up to the next view that clips its content. Uses a
 * wide border instead of a shadow, because iOS may refuse to render such a large shadow.
 */
export const CutoutOverlay = ({color, borderWidth = 0, borderRadius}: CutoutOverlayProps) => {
  // Add the width of the frame's border, because absolute positions start inside this border.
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
