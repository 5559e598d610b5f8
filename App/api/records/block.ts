import type {TextStyle, ViewStyle} from 'react-native';

export type BlockProps = {
  /** Nested blocks. */
  components?: BlockRecord[];
  blockStyle?: ViewStyle & TextStyle;
  /** Laid over `blockStyle` in the dark scheme. */
  blockStyleDark?: ViewStyle & TextStyle;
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
