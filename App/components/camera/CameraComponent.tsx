import type {AttachedFile} from 'App/api/records/file';
import {Constants} from 'App/config/Constants';
import {useIsForeground} from 'App/helpers/hooks/useIsForeground';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {prepareBarcodeReader} from 'App/platform/barcodeReader';
import type {PickedPhoto} from 'App/platform/files/filePicker';
import {getFileSize} from 'App/platform/files/fileSize';
import {type BarcodeType, CameraView, useMicrophonePermissions} from 'expo-camera';
import {type Ref, type RefObject, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';

export type CameraHandle = {
  onPhoto: () => Promise<PickedPhoto | undefined>;
  onVideoStart: () => Promise<void>;
  onVideoStop: () => void;
};

export type FlashMode = 'off' | 'on' | 'auto';

type CameraComponentProps = {
  ref?: Ref<CameraHandle>;
  isBackCamera?: boolean;
  /**
   * Scans codes (with `withBarcode`) or records a video (with `withVideo`) instead of taking
   * photos.
   */
  isOther?: boolean;
  withBarcode?: boolean;
  withVideo?: boolean;
  flashMode?: FlashMode;
  onCodeScanned?: (code: string) => void;
  onUploadVideo?: (video: AttachedFile) => void;
  onError?: (error: unknown) => void;
};

const CODES: BarcodeType[] = ['qr', 'ean13', 'code128'];

/** Whether the barcode reader has loaded. Scanning starts only then. */
const useHasReader = (isNeeded: boolean) => {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    if (isNeeded) {
      prepareBarcodeReader().then(
        () => setIsReady(true),
        () => undefined,
      );
    }
  }, [isNeeded]);
  return isReady;
};

/** Pinch scale that changes the zoom from none to the maximum. */
const FULL_PINCH = 8;

/** Zoom from 0 to 1, which the user changes with two fingers. */
const usePinch = () => {
  const [zoom, setZoom] = useState(0);
  const start = useRef(0);
  const pinch = Gesture.Pinch()
    .runOnJS(true)
    .onStart(() => {
      start.current = zoom;
    })
    .onUpdate(({scale}) => {
      // Logarithmic, so that doubling the distance between the fingers always has the same effect.
      const zoomChange = Math.log(scale) / Math.log(FULL_PINCH);
      setZoom(Math.min(1, Math.max(0, start.current + zoomChange)));
    });
  return {zoom, pinch};
};

/**
 * Whether the app may use the microphone. Asks for the permission in the video mode, because a
 * video has no sound without it.
 */
const useHasMicrophone = (isFilming: boolean) => {
  const [microphone, requestMicrophone] = useMicrophonePermissions();
  const isUnasked = isFilming && microphone?.status === 'undetermined';
  useEffect(() => {
    if (isUnasked) {
      requestMicrophone();
    }
  }, [isUnasked, requestMicrophone]);
  return !!microphone?.granted;
};

/** Lets the parent take photos and record videos. */
const useShutter = (
  ref: CameraComponentProps['ref'],
  camera: RefObject<CameraView | null>,
  {onUploadVideo, onError}: Pick<CameraComponentProps, 'onUploadVideo' | 'onError'>,
) => {
  useImperativeHandle(ref, () => ({
    onPhoto: async () => {
      const photo = await camera.current?.takePictureAsync({quality: 1});
      return (
        photo && {uri: photo.uri, width: photo.width, height: photo.height, mime: 'image/jpeg'}
      );
    },
    onVideoStart: async () => {
      try {
        const video = await camera.current?.recordAsync({
          // Stop recording before the video is too large to upload.
          maxFileSize: Constants.maxBytesSizeVideo,
        });
        if (video?.uri) {
          const size = await getFileSize(video.uri);
          onUploadVideo?.({path: video.uri, mime: 'video/mp4', type: 'video/mp4', size});
        }
      } catch (error) {
        onError?.(error);
      }
    },
    onVideoStop: () => camera.current?.stopRecording(),
  }));
};

/**
 * Live picture of the camera. The camera is off while its screen isn't focused or the app is in the
 * background.
 */
export const CameraComponent = ({ref, ...props}: CameraComponentProps) => {
  const {isBackCamera = true, isOther, withVideo, onCodeScanned} = props;
  const isFocused = useIsScreenFocused();
  const isForeground = useIsForeground();
  const camera = useRef<CameraView>(null);
  const isFilming = !!withVideo && !!isOther;
  const isScanning = !!props.withBarcode && !!isOther;
  const hasMicrophone = useHasMicrophone(isFilming);
  const hasReader = useHasReader(isScanning);
  const {zoom, pinch} = usePinch();

  useShutter(ref, camera, props);

  return isFocused && isForeground ? (
    <GestureDetector gesture={pinch}>
      <View style={StyleSheet.absoluteFill}>
        <CameraView
          ref={camera}
          style={StyleSheet.absoluteFill}
          zoom={zoom}
          facing={isBackCamera ? 'back' : 'front'}
          responsiveOrientationWhenOrientationLocked
          flash={props.flashMode}
          mute={!hasMicrophone}
          mode={isFilming ? 'video' : 'picture'}
          barcodeScannerSettings={{barcodeTypes: CODES}}
          onBarcodeScanned={
            isScanning && hasReader ? ({data}) => data && onCodeScanned?.(data) : undefined
          }
        />
      </View>
    </GestureDetector>
  ) : null;
};
