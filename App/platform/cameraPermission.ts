/** Restricted: the device has no camera to offer, whatever the user answers. */
type CameraPermission = 'granted' | 'denied' | 'restricted';

/** Asks for the camera with which the app itself scans and takes photos. Never rejects. */
export const requestCameraPermission = async (): Promise<CameraPermission> => {
  try {
    const {Camera} = await import('expo-camera');
    return (await Camera.requestCameraPermissionsAsync()).granted ? 'granted' : 'denied';
  } catch {
    return 'restricted';
  }
};
