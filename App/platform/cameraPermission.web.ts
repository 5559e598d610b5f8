import type {requestCameraPermission as requestNative} from './cameraPermission';

/** Browsers ask for the permission when the camera is first used, so this opens it briefly. */
export const requestCameraPermission: typeof requestNative = async () => {
  try {
    const devices = (await navigator.mediaDevices?.enumerateDevices()) ?? [];
    if (!devices.some(({kind}) => kind === 'videoinput')) {
      return 'restricted';
    }
    const stream = await navigator.mediaDevices.getUserMedia({video: true});
    for (const track of stream.getTracks()) {
      track.stop();
    }
    return 'granted';
  } catch {
    return 'denied';
  }
};
