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

/** Patterns and metallic colours, keyed by the names that servers use. */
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
  /** Key of `SWATCHES`, or any colour value. */
  color: string;
  size?: number;
  /** Style of a plain dot. Swatches ignore it. */
  style?: StyleProp<ViewStyle>;
};

/** Dot with the colour of an item. */
export const Color = ({color, size = 23, style}: ColorProps) => {
  // Without a border, a dot in the colour of the background would be invisible.
  const border = useIsDarkMode() ? Colors.white40 : Colors.grey12;
  const Swatch = lookUp(SWATCHES, color);
  if (Swatch) {
    return <Swatch size={size} />;
  }
  return (
    <View
      style={[
        {width: size, height: size, borderRadius: size / 2, backgroundColor: color},
        {borderWidth: 1, borderColor: border},
        style,
      ]}
      testID="colorDot"
    />
  );
};
