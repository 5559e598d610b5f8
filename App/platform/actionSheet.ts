export type ActionSheetOptions = {
  title?: string;
  message?: string;
  cancelButtonIndex?: number;
  destructiveButtonIndex?: number | number[];
  userInterfaceStyle?: 'light' | 'dark';
};

export type ShowActionSheet = (
  actions: readonly string[],
  options: ActionSheetOptions,
  onPress: (index: number) => void,
) => void;

/** Only iOS has a menu of its own. */
export const showActionSheet: ShowActionSheet | undefined = undefined;
