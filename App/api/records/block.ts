/** Styles from the server; colours and fonts stand in them by the names of the theme. */
export type ServerStyle = Record<string, unknown>;

/** A part of a screen that the server composes. */
export type BlockRecord = {
  component: string;
  id?: number | string;
  props?: Record<string, unknown>;
};
