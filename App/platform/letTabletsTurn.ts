/** iOS keeps phones upright, and lets tablets turn, by the app's own settings. */
export const letTabletsTurn = () => undefined;
