/** No other device shows what lies under the cut-out of its screen. */
export const HiddenLogo = () => null;
