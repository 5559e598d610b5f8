/*
 * Lets the user attach files to a claim and tells them what the photos should show. The caller
 * owns the upload state and handlers, which pass straight through to `FileUploader`; the limits,
 * file types and texts are fixed here.
 */
import {FileUploader, type FileUploaderProps} from 'App/components/ui/files/FileUploader';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {View} from 'react-native';

const DOC_TYPES = [
  'image/*',
  'video/*',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/vnd.ms-excel',
  Constants.mimeXlsx,
  'text/rtf',
  'text/plain',
];

/**
 * Limits both the uploader and the picker. The hint below spells out "30" as text, so change the
 * two together.
 */
const MAX_FILES = 30;
const PICKER_OPTIONS = {withVideos: true, limit: MAX_FILES};

/**
 * Shown as a numbered list and used as React keys, so the lines must be unique. Nothing here
 * checks the uploads against them.
 */
const REQUIRED_VIEWS = [
  'Товар и\u00a0упаковка целиком;',
  'Дефекты товара;',
  'Упаковка в\u00a0месте дефекта;',
  'Любые надписи и\u00a0отметки на\u00a0товаре (маркировки и\u00a0стикеровки);',
  'Вшивная бирка крупным планом у\u00a0текстильных товаров.',
];

/**
 * The fixed props come after the spread, so they win over a passed prop of the same name.
 */
export const ClaimUpload = (
  props: Pick<
    FileUploaderProps,
    'error' | 'onRemove' | 'onRetry' | 'onUpload' | 'photos' | 'uploads'
  >,
) => {
  const styles = useStyles();
  return (
    <View>
      <FileUploader
        {...props}
        title="Загрузите файлы"
        hint={
          'до 30 файлов, формат JPG, PNG, GIF, HEIC, MP4, MOV, RTF, TXT, DOC(X), XLS(X) до\u00a050\u00a0Mb'
        }
        isCarousel
        limit={MAX_FILES}
        docTypes={DOC_TYPES}
        customOptions={PICKER_OPTIONS}
        photoSource="claim-item-photo"
        testID="claimUploadButton"
      />
      <View style={styles.views}>
        <FText style={styles.title}>
          {'Пожалуйста, загрузите несколько файлов, где\u00a0видны:'}
        </FText>
        {REQUIRED_VIEWS.map((line, index) => (
          <FText key={line} style={styles.line}>{`${index + 1}. ${line}`}</FText>
        ))}
      </View>
    </View>
  );
};

const useStyles = themed(theme => ({
  views: {rowGap: 8},
  title: {...Fonts.type.bold14, color: theme.text},
  line: {...Fonts.type.base12, color: theme.textSecondary},
}));
