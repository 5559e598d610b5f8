/** "restricted" means that no camera is available, whatever the user answers. */
type CameraPermission = 'granted' | 'denied' | 'restricted';

/** Requests permission to use the camera. Never rejects: returns "restricted" if this fails. */
export const requestCameraPermission = async (): Promise<CameraPermission> => {
  try {
    const {Camera} = await import('expo-camera');
    return (await Camera.requestCameraPermissionsAsync()).granted ? 'granted' : 'denied';
  } catch {
    return 'restricted';
  }
};
