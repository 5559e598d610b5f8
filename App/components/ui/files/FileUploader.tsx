import {logEvent} from 'App/analytics/logEvent';
import type {AttachedFile} from 'App/api/records/file';
import {UploadF, UploadLoader} from 'App/components/icons/actions';
import {PopupMenu} from 'App/components/ui/pickers/PopupMenu';
import {FText} from 'App/components/ui/text/FText';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {getDialogAction} from 'App/helpers/app/dialogs';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {pluralize} from 'App/helpers/text/plurals';
import {getInstance} from 'App/navigation/navigationHandle';
import {
  PermissionError,
  type PhotoOptions,
  type PhotoSource,
  pickDocuments,
  pickPhotos,
  preparePhoto,
} from 'App/platform/filePicker';
import {openAppSettings} from 'App/platform/openLink';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';
import Animated from 'react-native-reanimated';
import {FilesCarousel} from './FilesCarousel';
import {UploadedDocument} from './UploadedDocument';
import {type PhotoFrame, usePhotoEditor} from './usePhotoEditor';

export type FileUploaderHandle = {
  /** Takes a place of `imagePickerPopupActions`: opens the camera, the photos … */
  handlePressPopup: (action: number) => void;
};

export type FileUploaderProps = {
  ref?: Ref<FileUploaderHandle>;
  title?: string;
  hint?: string;
  error?: string;
  /** Photos only, from the camera or the library; without it the user chooses documents. */
  onlyPhoto?: boolean;
  /** Photos, videos and documents. */
  isCarousel?: boolean;
  /** Media types of the documents. */
  docTypes?: readonly string[];
  /** The most files that it holds. With one, or without a limit, a new choice replaces the last. */
  limit?: number;
  /** The files that are there already. */
  photos?: readonly AttachedFile[];
  /** Where the server keeps stored files. */
  photoSource?: string;
  /** Gets all files after some were added. */
  onUpload: (files: AttachedFile[]) => void;
  /** Gets the files that are left. */
  onRemove?: (files: AttachedFile[], index: number) => void;
  onMenuOpen?: () => void;
  /** Files are being chosen and made smaller: they aren't among the owner's yet. */
  onPicking?: (isPicking: boolean) => void;
  /** The owner is sending files. */
  fetching?: boolean;
  /** The owner sends files as soon as they are chosen, and gives back in `photos` those that arrived. */
  withLoadingFiles?: boolean;
  /** The files stand above the button. */
  filesFirst?: boolean;
  /** Of the photos, in place of the standard ones; with a frame the user cuts each photo to it. */
  customOptions?: Partial<PhotoOptions> & {frame?: PhotoFrame};
  /** In place of the whole field; it works through the handle. */
  CustomButton?: () => ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const {isIOS} = deviceConfig;
const {addPhotoButtonsLabel: LABELS, imagePickerPopupActions: ACTIONS} = Constants;

const PHOTO_MENU = [LABELS.camera, LABELS.library, ...(isIOS ? [LABELS.cancel] : [])];
const FILE_MENU = [LABELS.video, LABELS.files, ...(isIOS ? [LABELS.library, LABELS.cancel] : [])];

const PHOTOS_AT_ONCE = 10;
const QUALITY = AppConfig.imageQuality;
const PHOTO_OPTIONS = {
  camera: {quality: QUALITY, maxSize: Constants.maxImageSize},
  library: {quality: QUALITY, maxSize: AppConfig.maxImageSize},
};

const RING = {
  position: 'absolute',
  animationName: {to: {transform: [{rotate: '360deg'}]}},
  animationDuration: '1s',
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
} as const;

const PERMISSION_TEXTS = {
  camera: 'Чтобы сделать фотографию, разрешите доступ к камере в настройках вашего устройства.',
  library: 'Чтобы выбрать фотографию, разрешите доступ к галерее в настройках вашего устройства.',
};

/** Systems name the same format differently ("text/rtf", "application/rtf"), and some don't name it at all. */
const isAccepted = (type: string | undefined, accepted: readonly string[]) => {
  const [family, format] = type?.split('/') ?? [];
  return (
    !format ||
    accepted.some(name => {
      const [acceptedFamily, acceptedFormat] = name.split('/');
      const isMedia = family === 'image' || family === 'video';
      return (
        acceptedFormat === format ||
        acceptedFamily === '*' ||
        (acceptedFamily === family && (acceptedFormat === '*' || isMedia))
      );
    })
  );
};

/** A form's field for photos, videos and documents. It hands the files to its owner, who sends them. */
export const FileUploader = (props: FileUploaderProps) => {
  const {photos, limit = 1, docTypes, isCarousel, onlyPhoto, withLoadingFiles, fetching} = props;
  const {customOptions, title, error, testID} = props;
  const isDarkMode = useIsDarkMode();
  const styles = getStyles(isDarkMode);
  const dispatch = useAppDispatch();
  const [editPhoto, editor] = usePhotoEditor();
  const [isPicking, setIsPicking] = useState(false);
  const [ownFiles, setOwnFiles] = useState<readonly AttachedFile[]>(photos ?? []);
  const [lastPhotos, setLastPhotos] = useState(photos);
  if (!isEqual(lastPhotos, photos)) {
    setLastPhotos(photos);
    setOwnFiles(photos ?? []);
  }
  const files = withLoadingFiles ? (photos ?? []) : ownFiles;
  // A picker may be open for long: what it brings joins the files of then.
  const latestFiles = useRef(files);
  useEffect(() => {
    latestFiles.current = files;
  });
  const isBusy = isPicking || !!(withLoadingFiles && fetching);

  const warn = (text: string) =>
    dispatch(stuffActions.showToastMessage({toastType: 'warning', text}));

  const add = (picked: AttachedFile[]) => {
    const all = limit > 1 ? [...latestFiles.current, ...picked] : picked;
    const kept = all.slice(0, limit);
    if (all.length > limit) {
      warn(`Вы можете загрузить до ${limit} ${pluralize(limit, 'файла', 'файлов', 'файлов')}`);
    }
    if (!withLoadingFiles) {
      setOwnFiles(kept);
    }
    props.onUpload(kept);
  };

  const remove = (index: number) => {
    const left = files.filter((_, i) => i !== index);
    setOwnFiles(left);
    props.onRemove?.(left, index);
  };

  /** Only one picker at a time; whatever becomes of it, the field can be used again. */
  const pick = async (choose: () => Promise<AttachedFile[] | undefined>) => {
    if (isPicking) {
      return;
    }
    const setPicking = (value: boolean) => {
      setIsPicking(value);
      props.onPicking?.(value);
    };
    setPicking(true);
    try {
      const picked = await choose();
      if (picked?.length) {
        add(picked);
      }
    } finally {
      setPicking(false);
    }
  };

  const handleFailure = (failure: unknown, source?: PhotoSource) => {
    const message = failure instanceof Error ? failure.message : '';
    logEvent('uploadFileError', {external: `errorCode: ${message}`});
    if (failure instanceof PermissionError && source) {
      getDialogAction(false, '', PERMISSION_TEXTS[source], [
        {text: 'Позже', style: 'cancel'},
        {text: 'Настройки', onPress: openAppSettings},
      ]);
    } else {
      warn('Не удалось добавить файл. Попробуйте выбрать другой');
    }
  };

  const addDocuments = () =>
    pick(async () => {
      try {
        const picked = await pickDocuments(docTypes, limit > 1);
        if (!picked) {
          logEvent('document_picker_cancel', {external: 'cancelled'});
        }
        const isRight = ({type}: AttachedFile) => !docTypes || isAccepted(type, docTypes);
        const wrong = picked?.find(file => !isRight(file));
        if (wrong) {
          warn(`Этот формат не подходит: ${wrong.name}`);
        }
        return picked?.filter(isRight);
      } catch (failure) {
        logEvent('document_picker_error', {external: failure});
        warn('Не удалось добавить файл. Попробуйте выбрать другой');
        return undefined;
      }
    });

  const addPhotos = (source: PhotoSource) =>
    pick(async () => {
      const options = {
        limit: limit > 1 ? PHOTOS_AT_ONCE : 1,
        ...PHOTO_OPTIONS[source],
        ...customOptions,
      };
      const needsEditor = customOptions ? !!options.frame : source === 'library';
      try {
        const picked = await pickPhotos(source, options);
        if (!picked) {
          logEvent('uploadFileError', {external: 'errorCode: cancelled'});
        }
        const prepared: AttachedFile[] = [];
        for (const photo of picked ?? []) {
          const canEdit = needsEditor && photo.mime?.startsWith('image/') && photo.width > 0;
          const area = canEdit ? await editPhoto(photo, options.frame) : undefined;
          if (area || !canEdit) {
            prepared.push(await preparePhoto(photo, options, area));
          }
        }
        return prepared;
      } catch (failure) {
        handleFailure(failure, source);
        return undefined;
      }
    });

  const openClaimCamera = () => {
    dispatch(stuffActions.openCameraRequest(Constants.cameraTypes.claim));
    getInstance()?.navigate('ClaimCamera', {onUpload: add, onError: handleFailure});
  };

  const handlePressPopup = (action: number) => {
    if (action === ACTIONS.launchCamera) {
      isCarousel ? openClaimCamera() : addPhotos('camera');
    } else if (action === ACTIONS.launchImageLibrary) {
      isCarousel ? addDocuments() : addPhotos('library');
    } else if (isCarousel && action === ACTIONS.cancel) {
      // With documents in the menu the library has the place of the cancelling entry.
      addPhotos('library');
    }
  };
  useImperativeHandle(props.ref, () => ({handlePressPopup}));

  if (props.CustomButton) {
    return (
      <>
        {props.CustomButton()}
        {editor}
      </>
    );
  }

  const hasMenu = onlyPhoto || isCarousel;
  const button = (
    <View style={[styles.row, !!error && styles.rowWithError]}>
      <View style={styles.circle}>
        <UploadF />
        {isBusy && (
          <Animated.View style={RING}>
            <UploadLoader />
          </Animated.View>
        )}
      </View>
      <View style={styles.texts}>
        <FText
          style={[styles.title, isDarkMode && ApplicationStyles.darkLinkText]}
          numberOfLines={1}
        >
          {isBusy ? 'Загрузка...' : title}
        </FText>
        {!!props.hint && (
          <FText style={[styles.hint, !!error && styles.error]} numberOfLines={3}>
            {props.hint}
          </FText>
        )}
      </View>
    </View>
  );

  const list = files.length > 0 && (
    <View>
      {hasMenu && files.length >= 3 && (
        <FText style={styles.count}>{`Загружено ${files.length}`}</FText>
      )}
      {hasMenu ? (
        <FilesCarousel
          files={files}
          photoSource={props.photoSource}
          onRemoveFile={index => () => remove(index)}
          testID={testID && `${testID}-carousel`}
        />
      ) : (
        files.map((file, index) => (
          <UploadedDocument
            // biome-ignore lint/suspicious/noArrayIndexKey: the same file may be there twice, and rows keep no state
            key={index}
            file={file}
            onRemove={() => remove(index)}
          />
        ))
      )}
    </View>
  );

  return (
    <View style={props.style}>
      {props.filesFirst && list}
      {!(props.limit && files.length >= props.limit) &&
        (hasMenu ? (
          <PopupMenu
            actions={isCarousel ? FILE_MENU : PHOTO_MENU}
            onPress={handlePressPopup}
            onMenuOpen={props.onMenuOpen}
            cancelButtonIndex={isCarousel ? ACTIONS.withFilesCancel : ACTIONS.cancel}
            disabled={isBusy || fetching}
            button={button}
            accessibilityLabel={title}
            testID={testID}
          />
        ) : (
          <TouchableOpacity
            onPress={addDocuments}
            disabled={isBusy || fetching}
            accessibilityRole="button"
            accessibilityLabel={title}
            aria-busy={isBusy}
            testID={testID}
          >
            {button}
          </TouchableOpacity>
        ))}
      {!!error && (
        <FText style={[styles.message, styles.error]} accessibilityRole="alert">
          {error}
        </FText>
      )}
      {!props.filesFirst && list}
      {editor}
    </View>
  );
};

const getStyles = themed(isDarkMode => ({
  row: {flexDirection: 'row', alignItems: 'center', marginBottom: 24},
  rowWithError: {marginBottom: 0},
  circle: {
    width: 56,
    height: 56,
    marginRight: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: isDarkMode ? Colors.darkSurface : Colors.grey4,
  },
  texts: {flex: 1},
  title: {...Fonts.type.bold14, color: Colors.taviBlue},
  hint: {
    ...Fonts.type.base12,
    marginTop: 4,
    color: isDarkMode ? Colors.darkSecondary : Colors.grey38,
  },
  error: {color: Colors.darkRed},
  message: {...Fonts.type.base12, marginTop: 8, marginBottom: 24},
  count: {
    ...Fonts.type.bold14,
    marginBottom: 16,
    color: isDarkMode ? Colors.white : Colors.grey87,
  },
}));
