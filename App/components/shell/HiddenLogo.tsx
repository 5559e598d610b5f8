/** Renders nothing here, because only iOS shows the area behind the camera cutout. */
export const HiddenLogo = () => null;
