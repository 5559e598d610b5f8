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

/** Shows the native menu of iOS. Other platforms have none. */
export const showActionSheet: ShowActionSheet | undefined = undefined;
