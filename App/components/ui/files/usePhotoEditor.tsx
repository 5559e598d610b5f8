import {CutoutOverlay} from 'App/components/ui/layout/CutoutOverlay';
import {FText} from 'App/components/ui/text/FText';
import type {PhotoArea, PickedPhoto} from 'App/platform/files/filePicker';
import {Modal} from 'App/platform/Modal';
import {Picture} from 'App/platform/pictures/Picture';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {useRef, useState} from 'react';
import {StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {CropZoom, type CropZoomRefType} from 'react-native-zoom-toolkit';
import {CropFrame, type CropFrameHandle} from './CropFrame';

/** Fixed crop frame. The user moves and zooms the photo behind it. */
export type PhotoFrame = {width: number; height: number; isCircle?: boolean};

type EditorOptions = {
  title?: string;
  /** If undefined, the user can change the shape of the frame. */
  frame?: PhotoFrame;
};

type PhotoEditorProps = EditorOptions & {
  photo: PickedPhoto;
  /** Called without an area if the user cancels. The photo isn't used then. */
  finish: (area?: PhotoArea) => void;
};

type Session = EditorOptions & {
  photos: readonly PickedPhoto[];
  /**
   * Results for the photos that are already done. Undefined for photos whose crop was cancelled.
   */
  areas: (PhotoArea | undefined)[];
  resolve: (areas: (PhotoArea | undefined)[]) => void;
};

/** Space for the title above the photo and the buttons below. */
const BARS = 200;
const INDENT = 16;

const PhotoEditor = ({photo, frame, finish, title = 'Редактирование фото'}: PhotoEditorProps) => {
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const cropZoom = useRef<CropZoomRefType>(null);
  const cropFrame = useRef<CropFrameHandle>(null);
  const shape = frame ?? photo;
  const scale = Math.min(
    (window.width - 2 * INDENT) / shape.width,
    (window.height - BARS - insets.top - insets.bottom) / shape.height,
  );
  const size = {width: shape.width * scale, height: shape.height * scale};
  const picture = (
    <Picture source={{uri: photo.uri}} style={styles.image} accessibilityLabel="Фото" />
  );
  const borderRadius = frame?.isCircle ? size.width / 2 : undefined;
  const renderFrame = () => (
    <View style={[styles.frame, size, {borderRadius}]}>
      <CutoutOverlay color={Colors.black70} borderWidth={1} borderRadius={borderRadius} />
    </View>
  );
  const renderButton = (label: string, onPress: () => void) => (
    <TouchableOpacity
      style={styles.button}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={label}
    >
      <FText style={styles.buttonText}>{label}</FText>
    </TouchableOpacity>
  );
  return (
    <GestureHandlerRootView style={[styles.screen, {paddingBottom: insets.bottom}]}>
      <View style={styles.photo}>
        {/* With a fixed frame, users move and zoom the photo. Otherwise they resize the frame. */}
        {frame ? (
          <CropZoom
            ref={cropZoom}
            cropSize={size}
            resolution={photo}
            OverlayComponent={renderFrame}
          >
            {picture}
          </CropZoom>
        ) : (
          <CropFrame ref={cropFrame} photo={photo} size={size}>
            {picture}
          </CropFrame>
        )}
      </View>
      <FText style={[styles.title, {top: insets.top}]} accessibilityRole="header">
        {title}
      </FText>
      <View style={styles.buttons}>
        {renderButton('Отмена', () => finish())}
        {renderButton('Готово', () =>
          finish(cropZoom.current?.crop().crop ?? cropFrame.current?.getArea()),
        )}
      </View>
    </GestureHandlerRootView>
  );
};

/**
 * Lets the user crop photos one after another. Returns a function that opens the editor, and the
 * editor to render. The function resolves with an area for each photo, or undefined if the user has
 * cancelled its crop.
 */
export const usePhotoEditor = () => {
  const [session, setSession] = useState<Session>();
  const editPhotos = async (photos: readonly PickedPhoto[], options?: EditorOptions) => {
    if (photos.length === 0) {
      return [];
    }
    return new Promise<(PhotoArea | undefined)[]>(resolve =>
      setSession({...options, photos, areas: [], resolve}),
    );
  };
  if (!session) {
    return [editPhotos, undefined] as const;
  }
  const {photos, areas, resolve, ...options} = session;
  const finish = (area?: PhotoArea) => {
    const done = [...areas, area];
    if (done.length < photos.length) {
      setSession({...session, areas: done});
    } else {
      setSession(undefined);
      resolve(done);
    }
  };
  const photo = photos[areas.length];
  const editor = (
    <Modal
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={() => finish()}
    >
      {photo && <PhotoEditor key={areas.length} photo={photo} finish={finish} {...options} />}
    </Modal>
  );
  return [editPhotos, editor] as const;
};

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Colors.grey100},
  photo: {flex: 1, overflow: 'hidden'},
  image: {width: '100%', height: '100%'},
  frame: {borderWidth: 1, borderColor: Colors.white},
  title: {
    ...Fonts.type.bold16,
    position: 'absolute',
    width: '100%',
    paddingVertical: 16,
    textAlign: 'center',
    color: Colors.white,
  },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    backgroundColor: Colors.grey100,
  },
  button: {padding: 20},
  buttonText: {...Fonts.type.bold16, color: Colors.white},
});
