import {CloseIcon} from 'App/components/icons';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {FText} from 'App/components/ui/text/FText';
import type {Upload} from 'App/store/uploads';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {SVGFileType} from './SVGFileType';
import {UploadOverlay} from './UploadOverlay';

type PhotoPreviewTileProps = {
  index?: number;
  /** If undefined, the tile shows an icon for the file type. */
  photoPath?: string;
  onPressPhoto?: () => void;
  /** Removes the file. */
  onPressButton?: () => void;
  /** Hides the remove button. */
  isDisabled?: boolean;
  isDarkMode?: boolean;
  fileType?: string;
  /** In bytes. */
  fileSize?: number;
  upload?: Upload;
  /** Retries all failed uploads. */
  onRetry?: () => void;
};

export const PhotoPreviewTile = (props: PhotoPreviewTileProps) => {
  const {index = 0, photoPath, fileType, fileSize, upload, onRetry} = props;
  const styles = useStyles(props.isDarkMode);
  return (
    <View style={styles.tile}>
      <TouchableOpacity
        activeOpacity={1}
        disabled={!photoPath}
        onPress={props.onPressPhoto}
        accessibilityRole={photoPath ? 'button' : undefined}
        accessibilityLabel={photoPath ? 'Открыть фото' : undefined}
        testID={`photoClaim-${index}`}
      >
        {photoPath ? (
          <ImageWithErrorHandler
            source={{uri: photoPath}}
            style={styles.photo}
            resizeMode="cover"
            hideBackground
          />
        ) : (
          <View style={styles.file}>
            <SVGFileType fileType={fileType} />
            {!!fileSize && (
              <FText style={styles.size} numberOfLines={1}>
                {`${Math.max(1, Math.round(fileSize * 0.001))} Кб`}
              </FText>
            )}
          </View>
        )}
      </TouchableOpacity>
      {upload && <UploadOverlay upload={upload} onRetry={onRetry} />}
      {!props.isDisabled && (
        <TouchableOpacity
          style={styles.cross}
          hitSlop={Metrics.hitSlopCloseButton}
          onPress={props.onPressButton}
          accessibilityRole="button"
          accessibilityLabel="Удалить файл"
        >
          <CloseIcon size={8} color={Colors.white} />
        </TouchableOpacity>
      )}
    </View>
  );
};

const SIZE = 72;

const useStyles = themed(theme => ({
  tile: {width: SIZE, height: SIZE, marginTop: 4, marginRight: 8},
  photo: {width: SIZE, height: SIZE, borderRadius: 4},
  file: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 2,
    backgroundColor: theme.backgroundSecondary,
  },
  size: {...Fonts.type.base12, marginTop: 4, color: theme.textMuted},
  cross: {
    position: 'absolute',
    top: -4,
    right: -4,
    width: 13,
    height: 13,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6.5,
    backgroundColor: theme.isDarkMode ? Colors.grey66 : Colors.grey38,
  },
}));
