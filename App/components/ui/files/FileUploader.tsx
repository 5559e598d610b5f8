import type {AttachedFile} from 'App/api/records/file';
import {UploadF, UploadLoader} from 'App/components/icons/actions';
import {PopupMenu} from 'App/components/ui/pickers/PopupMenu';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useAnnounceChange} from 'App/helpers/hooks/useAnnouncement';
import {pluralize} from 'App/helpers/text/plurals';
import {getInstance} from 'App/navigation/navigationHandle';
import {described} from 'App/platform/described';
import {deletePickedFile} from 'App/platform/files/cachedFiles';
import {stuffActions} from 'App/store/stuff';
import {isUploadPending, toUploadError, type Upload} from 'App/store/uploads';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {isEqual} from 'es-toolkit/predicate/isEqual';
import {type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {type StyleProp, TouchableOpacity, View, type ViewStyle} from 'react-native';
import Animated from 'react-native-reanimated';
import {FilesCarousel, getFileKeys} from './FilesCarousel';
import {UploadedDocument} from './UploadedDocument';
import {type FilePickingOptions, useFilePicking} from './useFilePicking';

export type FileUploaderHandle = {
  /** Runs the menu action with this index. */
  handlePressPopup: (index: number) => void;
};

export type FileUploaderProps = FilePickingOptions & {
  ref?: Ref<FileUploaderHandle>;
  title?: string;
  hint?: string;
  error?: string;
  /**
   * Only accepts photos, from the camera or the library. Without `onlyPhoto` and `isCarousel`, the
   * user picks documents.
   */
  onlyPhoto?: boolean;
  /** Accepts photos, videos and documents. */
  isCarousel?: boolean;
  /** Files that are already attached. */
  photos?: readonly AttachedFile[];
  /** Part of the address of photos on the server, such as "claim-item-photo". */
  photoSource?: string;
  /** Called with all files after the user added some. */
  onUpload: (files: AttachedFile[]) => void;
  /** Called with the remaining files, and the index of the removed one. */
  onRemove?: (files: AttachedFile[], index: number) => void;
  onMenuOpen?: () => void;
  /** Upload state of each file, if files upload before the user sends the form. */
  uploads?: readonly Upload[];
  onRetry?: () => void;
  /** Shows the files above the button. */
  filesFirst?: boolean;
  /** Replaces the whole field. Run the menu actions through the `ref`. */
  CustomButton?: () => ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const {isIOS} = deviceConfig;
const {addPhotoButtonsLabel: LABELS, imagePickerPopupActions: ACTIONS} = Constants;

const PHOTO_MENU = [LABELS.camera, LABELS.library, ...(isIOS ? [LABELS.cancel] : [])];
const FILE_MENU = [LABELS.video, LABELS.files, ...(isIOS ? [LABELS.library, LABELS.cancel] : [])];

const RING = {
  position: 'absolute',
  animationName: {to: {transform: [{rotate: '360deg'}]}},
  animationDuration: '1s',
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
} as const;

/**
 * Returns the attached files, and a function that changes them. With `uploads`, the parent always
 * passes the current files. Without `uploads`, the field shows added and removed files at once,
 * even if the parent doesn't update `photos`.
 */
const useAttachedFiles = ({photos, uploads}: FileUploaderProps) => {
  const [localFiles, setLocalFiles] = useState<readonly AttachedFile[]>(photos ?? []);
  const [lastPhotos, setLastPhotos] = useState(photos);
  if (!isEqual(lastPhotos, photos)) {
    setLastPhotos(photos);
    setLocalFiles(photos ?? []);
  }
  return [uploads ? (photos ?? []) : localFiles, setLocalFiles] as const;
};

/**
 * Returns the attached files, and functions that add and remove files. Drops new files beyond the
 * limit and shows a message. `hasAdded` is true once the user has added a file.
 */
const useFileList = (props: FileUploaderProps) => {
  const {limit = 1} = props;
  const dispatch = useAppDispatch();
  const [files, setFiles] = useAttachedFiles(props);
  const [hasAdded, setHasAdded] = useState(false);
  // Add picked files to the latest files, because the files may change while a picker is open.
  const latestFiles = useRef(files);
  useEffect(() => {
    latestFiles.current = files;
  });

  const add = (picked: AttachedFile[]) => {
    const all = limit > 1 ? [...latestFiles.current, ...picked] : picked;
    const accepted = all.slice(0, limit);
    if (all.length > limit) {
      const text = `Вы можете загрузить до ${limit} ${pluralize(limit, 'файла', 'файлов', 'файлов')}`;
      dispatch(stuffActions.showToastMessage({toastType: 'warning', text}));
      all.slice(limit).forEach(deletePickedFile);
    }
    setFiles(accepted);
    setHasAdded(true);
    props.onUpload(accepted);
  };

  const remove = (index: number) => {
    const remaining = files.filter((_, i) => i !== index);
    setFiles(remaining);
    props.onRemove?.(remaining, index);
  };
  return {files, hasAdded, add, remove};
};

type FileRowsProps = Pick<FileUploaderProps, 'onRetry' | 'photoSource' | 'testID' | 'uploads'> & {
  files: readonly AttachedFile[];
  /** Shows previews side by side. Otherwise each file has a row with its name. */
  hasPreviews: boolean;
  uploadedCount: number;
  onRemove: (index: number) => void;
};

const FileRows = ({files, hasPreviews, uploadedCount, onRemove, ...props}: FileRowsProps) => {
  const styles = useStyles();
  if (!hasPreviews) {
    const keys = getFileKeys(files);
    return (
      <View>
        {files.map((file, index) => (
          <UploadedDocument key={keys[index]} file={file} onRemove={() => onRemove(index)} />
        ))}
      </View>
    );
  }
  return (
    <View>
      {files.length >= 3 && <FText style={styles.count}>{`Загружено ${uploadedCount}`}</FText>}
      <FilesCarousel
        files={files}
        photoSource={props.photoSource}
        onRemoveFile={index => () => onRemove(index)}
        uploads={props.uploads}
        onRetry={props.onRetry}
        testID={props.testID && `${props.testID}-carousel`}
      />
    </View>
  );
};

type UploadButtonContentProps = {title?: string; hint?: string; hasError: boolean; isBusy: boolean};

const UploadButtonContent = ({title, hint, hasError, isBusy}: UploadButtonContentProps) => {
  const styles = useStyles();
  return (
    <View style={[styles.row, hasError && styles.rowWithError]}>
      <View style={styles.circle}>
        <UploadF />
        {isBusy && (
          <Animated.View style={RING}>
            <UploadLoader />
          </Animated.View>
        )}
      </View>
      <View style={styles.texts}>
        <FText style={styles.title} numberOfLines={1}>
          {isBusy ? 'Загрузка...' : title}
        </FText>
        {!!hint && (
          <FText style={[styles.hint, hasError && styles.error]} numberOfLines={3}>
            {hint}
          </FText>
        )}
      </View>
    </View>
  );
};

type UploadButtonProps = Pick<
  FileUploaderProps,
  'hint' | 'isCarousel' | 'onMenuOpen' | 'testID' | 'title'
> & {
  hasMenu: boolean;
  hasError: boolean;
  isBusy: boolean;
  onPressMenu: (index: number) => void;
  /** Called instead of `onPressMenu` if there is no menu. */
  onPressButton: () => void;
};

const UploadButton = ({hasMenu, hasError, isBusy, ...props}: UploadButtonProps) => {
  const {title, hint, isCarousel, testID} = props;
  const content = (
    <UploadButtonContent title={title} hint={hint} hasError={hasError} isBusy={isBusy} />
  );
  if (hasMenu) {
    return (
      <PopupMenu
        actions={isCarousel ? FILE_MENU : PHOTO_MENU}
        onPress={props.onPressMenu}
        onMenuOpen={props.onMenuOpen}
        cancelButtonIndex={isCarousel ? ACTIONS.withFilesCancel : ACTIONS.cancel}
        disabled={isBusy}
        button={content}
        accessibilityLabel={title}
        summary={hint}
        testID={testID}
      />
    );
  }
  return (
    <TouchableOpacity
      onPress={props.onPressButton}
      disabled={isBusy}
      accessibilityRole="button"
      accessibilityLabel={title}
      {...described(hint)}
      aria-busy={isBusy}
      testID={testID}
    >
      {content}
    </TouchableOpacity>
  );
};

/**
 * Form field for photos, videos and documents. The parent uploads the files. With `onlyPhoto` or
 * `isCarousel`, the button opens a menu, otherwise the document picker.
 */
export const FileUploader = ({ref, ...props}: FileUploaderProps) => {
  const {isCarousel, uploads} = props;
  // Ignore uploads of files that the user has removed, but that are not deleted yet.
  const keptUploads = uploads?.filter(({isUnwanted}) => !isUnwanted);
  const error = props.error || toUploadError(keptUploads);
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const {files, hasAdded, add, remove} = useFileList(props);
  const {isPicking, editor, addDocuments, addPhotos, handleFailure} = useFilePicking(
    {...props, attachedCount: files.length},
    add,
  );
  const isBusy = isPicking || !!uploads?.some(isUploadPending);
  const uploadedFiles = keptUploads?.filter(({status}) => status === 'arrived') ?? files;
  const uploadedCount = uploadedFiles.length;
  useAnnounceChange(
    hasAdded && !isBusy && uploadedCount > 0 && `Приложено файлов: ${uploadedCount}`,
  );

  const openClaimCamera = () => {
    dispatch(stuffActions.openCameraRequest(Constants.cameraTypes.claim));
    getInstance()?.navigate('ClaimCamera', {onUpload: add, onError: handleFailure});
  };

  const addFromLibrary = () => addPhotos('library');
  /** Menu actions in the order of their labels. "Cancel" needs no action. */
  const menuActions = isCarousel
    ? [openClaimCamera, addDocuments, addFromLibrary]
    : [() => addPhotos('camera'), addFromLibrary];
  const handlePressPopup = (index: number) => {
    menuActions[index]?.();
  };
  useImperativeHandle(ref, () => ({handlePressPopup}));

  // The parent opens its own menu, and runs the actions through the `ref`.
  if (props.CustomButton) {
    return (
      <>
        {props.CustomButton()}
        {editor}
      </>
    );
  }

  const hasMenu = !!props.onlyPhoto || !!isCarousel;
  // Keep the button visible if there is no limit, because a new file replaces the previous one.
  const isFull = !!props.limit && files.length >= props.limit;
  const list = files.length > 0 && (
    <FileRows
      files={files}
      hasPreviews={hasMenu}
      uploadedCount={uploadedCount}
      onRemove={remove}
      photoSource={props.photoSource}
      uploads={uploads}
      onRetry={props.onRetry}
      testID={props.testID}
    />
  );

  return (
    <View style={props.style}>
      {props.filesFirst && list}
      {!isFull && (
        <UploadButton
          {...props}
          hasMenu={hasMenu}
          hasError={!!error}
          isBusy={isBusy}
          onPressMenu={handlePressPopup}
          onPressButton={addDocuments}
        />
      )}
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

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', marginBottom: 24},
  rowWithError: {marginBottom: 0},
  circle: {
    width: 56,
    height: 56,
    marginRight: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: theme.backgroundSecondary,
  },
  texts: {flexGrow: 1, flexShrink: 1},
  title: {...Fonts.type.bold14, color: theme.accent},
  hint: {...Fonts.type.base12, marginTop: 4, color: theme.textMuted},
  error: {color: theme.error},
  message: {...Fonts.type.base12, marginTop: 8, marginBottom: 24},
  count: {...Fonts.type.bold14, marginBottom: 16, color: theme.text},
}));
