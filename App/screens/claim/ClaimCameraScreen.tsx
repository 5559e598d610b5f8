import type {AttachedFile} from 'App/api/records/file';
import {CameraButton} from 'App/components/camera/CameraButton';
import {CameraComponent, type CameraHandle} from 'App/components/camera/CameraComponent';
import {CameraPanel} from 'App/components/camera/CameraPanel';
import {NotAuthorizedCameraScreen} from 'App/components/camera/NotAuthorizedCameraScreen';
import {ScrollableTabBar} from 'App/components/camera/ScrollableTabBar';
import {useLightBarsStyle} from 'App/components/camera/useLightBarsStyle';
import {ArrowLeft} from 'App/components/icons';
import {ChangeCamera, Photo} from 'App/components/icons/media';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import type {ScreenProps} from 'App/navigation/screen';
import {preparePhoto} from 'App/platform/files/filePicker';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {type RefObject, useRef, useState} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

// In browsers, the camera only takes photos.
const TABS = Platform.OS === 'web' ? ['Фото'] : ['Фото', 'Видео'];
const PHOTO = {quality: AppConfig.imageQuality, maxSize: Constants.maxImageSize};

type Handlers = {onPhoto: (photo: AttachedFile) => void; onError: (failure: unknown) => void};

const useShooting = (camera: RefObject<CameraHandle | null>, {onPhoto, onError}: Handlers) => {
  const [state, setState] = useState<'idle' | 'taking' | 'recording'>('idle');
  const takePhoto = async () => {
    setState('taking');
    // Not inside `try`, because React Compiler can't compile optional chaining there.
    const pendingPhoto = camera.current?.onPhoto();
    try {
      const photo = await pendingPhoto;
      if (photo) {
        onPhoto(await preparePhoto(photo, PHOTO));
      }
    } catch (failure) {
      onError(failure);
    }
    setState('idle');
  };
  const record = async () => {
    setState('recording');
    await camera.current?.onVideoStart();
    setState('idle');
  };
  return {state, takePhoto, record};
};

const ClaimCameraScreen = ({navigation, route}: ScreenProps<'ClaimCamera'>) => {
  const {onUpload, onError} = route.params;
  const dispatch = useAppDispatch();
  const {top} = useSafeAreaInsets();
  const isCameraAuthorized = useAppSelector(({stuff}) => stuff.isCameraAuthorized);
  const isCameraAvailable = useAppSelector(({stuff}) => stuff.isCameraAvailable);
  const camera = useRef<CameraHandle>(null);
  const [isBackCamera, setIsBackCamera] = useState(true);
  const [isVideo, setIsVideo] = useState(false);
  useLightBarsStyle();

  const uploadAndClose = (file: AttachedFile) => {
    // If the user has left in the meantime, drop the file.
    if (navigation.isFocused()) {
      navigation.goBack();
      onUpload([file]);
    }
  };
  const {state, takePhoto, record} = useShooting(camera, {onPhoto: uploadAndClose, onError});
  const isRecording = state === 'recording';
  const photoButton = {label: 'Снимок', press: takePhoto, color: undefined};
  const recordButton = {label: 'Видео', press: record, color: Colors.red};
  const stopButton = {
    label: 'Остановить запись',
    press: () => camera.current?.onVideoStop(),
    color: Colors.transparent,
  };
  const startButton = isVideo ? recordButton : photoButton;
  const shutter = isRecording ? stopButton : startButton;

  if (isCameraAuthorized === false) {
    return (
      <NotAuthorizedCameraScreen
        isCameraAvailable={isCameraAvailable}
        unavailableText="Здесь нет камеры. Вернитесь и выберите готовый файл"
        onCancel={navigation.goBack}
        onReturn={() => dispatch(stuffActions.openCameraRequest(Constants.cameraTypes.claim))}
      />
    );
  }
  return (
    <View style={styles.screen}>
      <CameraComponent
        ref={camera}
        isBackCamera={isBackCamera}
        // Records videos instead of taking photos.
        isOther={isVideo}
        withVideo
        onUploadVideo={uploadAndClose}
        onError={onError}
      />
      <View style={[styles.header, {paddingTop: top + 16}]}>
        <CameraButton label="Вернуться назад" onPress={navigation.goBack}>
          <ArrowLeft color={Colors.white} withShadow />
        </CameraButton>
      </View>
      <CameraPanel>
        <ScrollableTabBar
          tabs={TABS}
          selected={isVideo ? 1 : 0}
          onSelect={index => state === 'idle' && setIsVideo(index === 1)}
        />
        <View style={styles.buttons}>
          <View style={styles.side} />
          <CameraButton label={shutter.label} disabled={state === 'taking'} onPress={shutter.press}>
            <Photo colorCircle={shutter.color} isPause={isRecording} />
          </CameraButton>
          <View style={styles.side}>
            <CameraButton
              label="Смена камеры"
              disabled={state !== 'idle'}
              onPress={() => setIsBackCamera(!isBackCamera)}
            >
              <ChangeCamera />
            </CameraButton>
          </View>
        </View>
      </CameraPanel>
    </View>
  );
};

export default ClaimCameraScreen;

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Colors.grey100},
  header: {position: 'absolute', top: 0, left: 0, paddingHorizontal: 16},
  buttons: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16},
  side: {flex: 1, alignItems: 'flex-end'},
});
