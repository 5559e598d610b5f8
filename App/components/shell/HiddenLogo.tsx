/** Only iOS shows the area behind the camera cutout. */
export const HiddenLogo = () => null;
