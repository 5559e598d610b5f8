/*
 * Defines the text styles as plain objects built from three weights. Each sized style spreads a
 * weight and adds its size, so a change to a weight reaches all sizes of it. Header and tab bar
 * styles spread these objects and override or add what they need.
 */
import type {TextStyle} from 'react-native';

/**
 * `as const` keeps the literal '400', because `TextStyle` doesn't accept just any string as a
 * weight. `satisfies` checks the object without widening its type.
 */
const base = {fontWeight: '400'} as const satisfies TextStyle;
/**
 * Lighter than the keyword `bold`, which means 700, so mixing the two in one text gives uneven
 * weights.
 */
const bold = {fontWeight: '600'} as const satisfies TextStyle;
/**
 * Like `bold`, this is also exported without a size. Keep size and line height out of both, or
 * text that only takes the weight from them would change its size too.
 */
const extraBold = {fontWeight: '800'} as const satisfies TextStyle;

/**
 * Text styles by weight and size, in the default font of the OS. Styles of text fields have no line
 * height, because it would shift their text.
 */
export const Fonts = {
  type: {
    base8: {...base, fontSize: 8, lineHeight: 10},
    base12: {...base, fontSize: 12, lineHeight: 16},
    base14: {...base, fontSize: 14, lineHeight: 20},
    base16: {...base, fontSize: 16, lineHeight: 22},
    base20: {...base, fontSize: 20, lineHeight: 26},
    base48: {...base, fontSize: 48, lineHeight: 56},

    bold,
    bold11: {...bold, fontSize: 11, lineHeight: 14},
    bold12: {...bold, fontSize: 12, lineHeight: 16},
    bold14: {...bold, fontSize: 14, lineHeight: 20},
    bold16: {...bold, fontSize: 16, lineHeight: 22},
    bold18: {...bold, fontSize: 18, lineHeight: 24},
    bold20: {...bold, fontSize: 20, lineHeight: 26},
    bold24: {...bold, fontSize: 24, lineHeight: 30},
    bold32: {...bold, fontSize: 32, lineHeight: 38},
    bold48: {...bold, fontSize: 48, lineHeight: 56},
    bold64: {...bold, fontSize: 64, lineHeight: 74},

    extraBold,
    extraBold8: {...extraBold, fontSize: 8, lineHeight: 10},
    extraBold12: {...extraBold, fontSize: 12, lineHeight: 16},
    extraBold14: {...extraBold, fontSize: 14, lineHeight: 20},
    extraBold16: {...extraBold, fontSize: 16, lineHeight: 22},
    extraBold20: {...extraBold, fontSize: 20, lineHeight: 26},
    extraBold24: {...extraBold, fontSize: 24, lineHeight: 30},
    extraBold32: {...extraBold, fontSize: 32, lineHeight: 38},

    inputBase14: {...base, fontSize: 14},
    inputBase16: {...base, fontSize: 16},
    stepperBase16: {...base, fontSize: 16},
  },
} as const satisfies {type: Record<string, TextStyle>};
