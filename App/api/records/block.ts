import type {TextStyle, ViewStyle} from 'react-native';

/** Styles from the server; colours and fonts stand in them by the names of the theme. */
export type ServerStyle = ViewStyle & TextStyle;

export type BlockProps = {
  /** Nested blocks. */
  components?: BlockRecord[];
  blockStyle?: ServerStyle;
  /** Laid over `blockStyle` in the dark scheme. */
  blockStyleDark?: ServerStyle;
  [prop: string]: unknown;
};

/** A piece of the interface that the server describes. */
export type BlockRecord = {
  /** The type of block. */
  component?: string;
  id?: string;
  props?: BlockProps;
  /** In a template: stands for a list of blocks. */
  isMultiply?: boolean;
};
