import type {TextStyle, ViewStyle} from 'react-native';

/** Style from the server. It may name colours and fonts of the theme. */
export type ServerStyle = ViewStyle & TextStyle;

export type BlockProps = {
  components?: BlockRecord[];
  blockStyle?: ServerStyle;
  /** Overrides parts of `blockStyle` in dark mode. */
  blockStyleDark?: ServerStyle;
  [prop: string]: unknown;
};

/** Part of the interface that the server describes. */
export type BlockRecord = {
  /** Type of the block. */
  component?: string;
  id?: string;
  props?: BlockProps;
  /** Only in templates: whether the block is repeated for each entry of a list. */
  isMultiply?: boolean;
};
