import type {IconComponent} from 'App/components/icons/glyph';
import {
  Bronze,
  ChromeColor,
  Copper,
  Golden,
  KhakiColor,
  MixColor,
  MultiColor,
  RGB,
  RGRB,
  RuFlagColor,
  Silver,
  TransparentColor,
  WhiteBlue,
} from 'App/components/icons/swatches';
import {lookUp} from 'App/helpers/collections';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {type StyleProp, View, type ViewStyle} from 'react-native';

/** Colours that aren't one plain colour, as servers name them. */
const SWATCHES: Record<string, IconComponent> = {
  mix: MixColor,
  multicolor: MultiColor,
  multicolored: MultiColor,
  camouflage: KhakiColor,
  transparent: TransparentColor,
  tricolor: RuFlagColor,
  ru_flag: RuFlagColor,
  chrome: ChromeColor,
  'white-blue': WhiteBlue,
  golden: Golden,
  bronze: Bronze,
  copper: Copper,
  silver: Silver,
  rgb: RGB,
  rgrb: RGRB,
};

type ColorProps = {
  /** A name among the swatches, or any colour. */
  color: string;
  size?: number;
  /** Of a plain dot. */
  style?: StyleProp<ViewStyle>;
};

/** The colour of goods. */
export const Color = ({color, size = 23, style}: ColorProps) => {
  // A dot in the colour of the ground would be lost without a rim.
  const rim = useIsDarkMode() ? Colors.white40 : Colors.grey12;
  const Swatch = lookUp(SWATCHES, color);
  if (Swatch) {
    return <Swatch size={size} />;
  }
  return (
    <View
      style={[
        {width: size, height: size, borderRadius: size / 2, backgroundColor: color},
        {borderWidth: 1, borderColor: rim},
        style,
      ]}
      testID="colorDot"
    />
  );
};
