import {CameraButton} from 'App/components/camera/CameraButton';
import {
  CameraComponent,
  type CameraHandle,
  type FlashMode,
} from 'App/components/camera/CameraComponent';
import {CameraPanel} from 'App/components/camera/CameraPanel';
import {NotAuthorizedCameraScreen} from 'App/components/camera/NotAuthorizedCameraScreen';
import {ScrollableTabBar} from 'App/components/camera/ScrollableTabBar';
import {useLightBarsStyle} from 'App/components/camera/useLightBarsStyle';
import {ArrowLeft, InfoCircle} from 'App/components/icons';
import {
  ChangeCamera,
  FlashAuto,
  FlashOff,
  FlashOn,
  Gallery,
  Photo,
} from 'App/components/icons/media';
import {SearchFrame} from 'App/components/search/SearchFrame';
import {SearchProgress} from 'App/components/search/SearchProgress';
import {Button} from 'App/components/ui/buttons/Button';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {SearchField} from 'App/components/ui/fields/SearchField';
import {Loader} from 'App/components/ui/loading/Loader';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppDispatch, useAppSelector, useAppStore} from 'App/helpers/hooks/store';
import {useEffectWhenFocused} from 'App/helpers/hooks/useEffectWhenFocused';
import type {ScreenProps} from 'App/navigation/screen';
import {getDialogAction} from 'App/platform/dialogs';
import {Picture} from 'App/platform/pictures/Picture';
import {getOnboardingById, onboardingActions} from 'App/store/onboarding';
import {appManifestSelector, selectIsOffline, stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useBarcodeSearch} from './useBarcodeSearch';
import {usePhotoSearch} from './usePhotoSearch';

const {barcode, boxBarcode, search} = Constants.cameraTypes;

const FLASHES = {off: FlashOff, on: FlashOn, auto: FlashAuto};
const NEXT_FLASH = {off: 'on', on: 'auto', auto: 'off'} as const;

const NOTHING_FOUND = {
  title: 'Ничего не нашлось',
  text: 'Попробуйте ещё раз или выберите другое фото',
};

const useLeaveOffline = (leave: () => void) => {
  const isOffline = useAppSelector(selectIsOffline);
  useEffectWhenFocused(() => {
    if (isOffline) {
      getDialogAction('Отсутствует подключение к интернету', '', [
        {text: 'Понятно', style: 'cancel', onPress: leave},
      ]);
    }
  }, isOffline);
};

type PhotoSearch = ReturnType<typeof usePhotoSearch>;
type BarcodeSearch = ReturnType<typeof useBarcodeSearch>;

type CameraMode = 'photo' | 'barcode';

const useCameraMode = ({isBox, canSearchPhotos}: {isBox: boolean; canSearchPhotos: boolean}) => {
  const {dispatch, getState} = useAppStore();
  const isCameraAuthorized = useAppSelector(({stuff}) => stuff.isCameraAuthorized);
  // At first, the camera has the mode that it was opened for.
  const [chosenMode, setChosenMode] = useState<CameraMode>(() =>
    isBox || getState().stuff.typeCamera === barcode ? 'barcode' : 'photo',
  );
  const mode = canSearchPhotos ? chosenMode : 'barcode';

  const openCameraFor = (newMode: CameraMode) => {
    const barcodeCamera = isBox ? boxBarcode : barcode;
    dispatch(stuffActions.openCameraRequest(newMode === 'barcode' ? barcodeCamera : search));
  };
  useEffectWhenFocused(() => {
    // If a URL opened the screen, nobody has opened the camera yet.
    const isClosed = isCameraAuthorized === null;
    // The camera was opened for the photo search, but only the barcode search is available.
    const isInWrongMode = !!isCameraAuthorized && mode !== chosenMode;
    if (isClosed || isInWrongMode) {
      openCameraFor(mode);
    }
  });
  return {
    mode,
    openCamera: () => openCameraFor(mode),
    chooseMode: (newMode: CameraMode) => {
      setChosenMode(newMode);
      openCameraFor(newMode);
    },
  };
};

const WithoutCamera = (props: {
  onPickPhoto?: () => void;
  onFindCode: (code: string) => void;
  isSearching: boolean;
}) => {
  const [code, setCode] = useState('');
  return (
    <>
      <View style={styles.code}>
        <SearchField
          value={code}
          onChangeText={setCode}
          onSubmit={() => code && props.onFindCode(code)}
          placeholder="Номер под штрихкодом"
          keyboardType="number-pad"
          withLens
          testID="barcodeInput"
        >
          {props.isSearching && <Loader size={20} isDarkMode={false} />}
        </SearchField>
      </View>
      {props.onPickPhoto && <Button title="Выбрать фото" onPress={props.onPickPhoto} />}
    </>
  );
};

type CameraControlsProps = {
  isBarcode: boolean;
  /** Whether the user can switch between the photo search and the barcode search. */
  hasTabs: boolean;
  onSelectTab: (index: number) => void;
  isPicking: boolean;
  onOpenLibrary: () => void;
  onTakePhoto: () => void;
  onTurnCamera: () => void;
};

const CameraControls = ({isBarcode, hasTabs, isPicking, ...props}: CameraControlsProps) => {
  const color = isBarcode ? Colors.white54 : Colors.white;
  return (
    <CameraPanel>
      {hasTabs && (
        <ScrollableTabBar
          tabs={['По фото', 'По штрихкоду']}
          selected={isBarcode ? 1 : 0}
          onSelect={props.onSelectTab}
        />
      )}
      <View style={styles.buttons}>
        <CameraButton
          label="Галерея"
          disabled={isBarcode || isPicking}
          onPress={props.onOpenLibrary}
        >
          <Gallery size={30} color={color} />
        </CameraButton>
        <CameraButton label="Снимок" disabled={isBarcode || isPicking} onPress={props.onTakePhoto}>
          <Photo color={color} />
        </CameraButton>
        <CameraButton label="Смена камеры" disabled={isBarcode} onPress={props.onTurnCamera}>
          <ChangeCamera color={color} />
        </CameraButton>
      </View>
    </CameraPanel>
  );
};

type CameraToolsProps = {
  isBarcode: boolean;
  flashMode: FlashMode;
  onChangeFlash: (flashMode: FlashMode) => void;
};

const CameraTools = ({isBarcode, flashMode, onChangeFlash}: CameraToolsProps) => {
  const dispatch = useAppDispatch();
  const {onboarding, type} = useAppSelector(state => getOnboardingById(state, 'camera'));
  const Flash = FLASHES[flashMode];
  const color = isBarcode ? Colors.white54 : Colors.white;
  const showHelp = () => {
    const {pages = [], id} = onboarding ?? {};
    dispatch(onboardingActions.showOnBoardingModal(pages, {type, id}));
  };
  return (
    <>
      <FText style={styles.prompt}>
        {isBarcode ? 'Поместите штрихкод в рамку' : 'Поместите фото в центр экрана'}
      </FText>
      {!!onboarding && (
        <CameraButton label="Информация" disabled={isBarcode} onPress={showHelp}>
          <InfoCircle color={color} withShadow />
        </CameraButton>
      )}
      <CameraButton
        label="Вспышка"
        disabled={isBarcode}
        onPress={() => onChangeFlash(NEXT_FLASH[flashMode])}
      >
        <Flash color={color} />
      </CameraButton>
    </>
  );
};

type SearchedPhotoProps = {
  uri: string;
  uploaded: number;
  onStop: () => void;
};

const SearchedPhoto = ({uri, uploaded, onStop}: SearchedPhotoProps) => {
  const showInvalidPhoto = () =>
    getDialogAction('Некорректное изображение', '', [
      {text: 'Понятно', style: 'cancel', onPress: onStop},
    ]);
  return (
    <>
      <Picture
        source={{uri}}
        style={StyleSheet.absoluteFill}
        contentFit="contain"
        blurRadius={10}
        onError={showInvalidPhoto}
      />
      <SearchProgress uploaded={uploaded} />
    </>
  );
};

const FailureSheet = ({photos, codes}: {photos: PhotoSearch; codes: BarcodeSearch}) => {
  const {search: photoSearch} = photos;
  const close = () => {
    photos.stop();
    codes.resumeScanning();
  };
  return (
    <CustomSwipeModal
      visible={!!photoSearch?.end || codes.hasFailed}
      onHideModal={close}
      showHeader
      headerRightText="Закрыть"
      onPressHeaderRightButton={close}
    >
      <View style={styles.failure}>
        <RetryButton
          {...(photoSearch?.end === 'nothingFound' && NOTHING_FOUND)}
          onPress={photoSearch ? photos.retry : codes.retry}
          isOnlyStub
        />
      </View>
    </CustomSwipeModal>
  );
};

/**
 * Camera that finds items by photo or barcode, or the contents of a box by its barcode. During a
 * photo search, the photo replaces the camera. If the app can't use a camera, the user can type a
 * barcode or pick a photo.
 */
const SearchPhotoScreen = ({navigation, route}: ScreenProps<'SearchPhoto'>) => {
  const {isBox = false} = route.params;
  const {top} = useSafeAreaInsets();
  const isCameraAuthorized = useAppSelector(({stuff}) => stuff.isCameraAuthorized);
  const isCameraAvailable = useAppSelector(({stuff}) => stuff.isCameraAvailable);
  const canSearchPhotos = !!useAppSelector(appManifestSelector)?.imageSearch;
  const [flashMode, setFlashMode] = useState<FlashMode>('off');
  const [isBackCamera, setIsBackCamera] = useState(true);
  const camera = useRef<CameraHandle>(null);
  const photos = usePhotoSearch();
  const codes = useBarcodeSearch(isBox);
  const leave = () => navigation.goBack();
  useLightBarsStyle();
  useLeaveOffline(leave);
  const {mode, openCamera, chooseMode} = useCameraMode({isBox, canSearchPhotos});

  const {search: photoSearch} = photos;
  const isBarcode = mode === 'barcode';
  const selectTab = (index: number) => {
    // The barcode search disables the buttons for flash and front camera, so switch both off.
    setFlashMode('off');
    setIsBackCamera(true);
    chooseMode(index === 1 ? 'barcode' : 'photo');
  };

  const overlays = (
    <>
      <FailureSheet photos={photos} codes={codes} />
      {photos.editor}
    </>
  );
  if (isCameraAuthorized === false && !photoSearch) {
    return (
      <>
        <NotAuthorizedCameraScreen
          isCameraAvailable={isCameraAvailable}
          unavailableText={`Здесь нет камеры. ${isBox ? 'Узнать, что в коробке,' : 'Найти товар'} можно и так:`}
          onCancel={leave}
          onReturn={openCamera}
        >
          <WithoutCamera
            onPickPhoto={canSearchPhotos && !isBox ? photos.findWithLibrary : undefined}
            onFindCode={codes.find}
            isSearching={codes.isSearching}
          />
        </NotAuthorizedCameraScreen>
        {overlays}
      </>
    );
  }
  return (
    <View style={styles.screen}>
      {photoSearch ? (
        <SearchedPhoto uri={photoSearch.uri} uploaded={photoSearch.uploaded} onStop={photos.stop} />
      ) : (
        <>
          <CameraComponent
            ref={camera}
            isBackCamera={isBackCamera}
            // With `withBarcode`, `isOther` makes the camera scan codes instead of taking photos.
            isOther={isBarcode}
            withBarcode
            flashMode={flashMode}
            onCodeScanned={codes.scan}
          />
          {isBarcode && <SearchFrame />}
          {codes.isSearching && <Loader style={StyleSheet.absoluteFill} isDarkMode={false} />}
        </>
      )}

      <View style={[styles.header, {paddingTop: top + 16}]}>
        <CameraButton label="Вернуться назад" onPress={leave}>
          <ArrowLeft color={Colors.white} withShadow />
        </CameraButton>
        {!photoSearch && (
          <CameraTools isBarcode={isBarcode} flashMode={flashMode} onChangeFlash={setFlashMode} />
        )}
      </View>

      {!photoSearch && !isBox && (
        <CameraControls
          isBarcode={isBarcode}
          hasTabs={canSearchPhotos}
          onSelectTab={selectTab}
          isPicking={photos.isPicking}
          onOpenLibrary={photos.findWithLibrary}
          onTakePhoto={() => photos.findWith(async () => camera.current?.onPhoto())}
          onTurnCamera={() => setIsBackCamera(!isBackCamera)}
        />
      )}

      {overlays}
    </View>
  );
};

export default SearchPhotoScreen;

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Colors.grey100},
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 16,
  },
  prompt: {
    ...Fonts.type.base14,
    flex: 1,
    textAlign: 'center',
    color: Colors.white,
    // Keeps the text readable on any camera image.
    textShadowColor: Colors.black54,
    textShadowRadius: 4,
  },
  buttons: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly'},
  code: {width: '100%', maxWidth: 320, height: 40},
  failure: {height: 465, flexShrink: 1},
});
