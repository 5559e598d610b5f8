import type {ClaimedItem, ClaimNote} from 'App/api/records/claim';
import {getQuantities} from 'App/components/claim/ClaimBlock';
import {useClaimItems} from 'App/components/claim/useClaimItems';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {More} from 'App/components/icons/actions';
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {FilesCarousel} from 'App/components/ui/files/FilesCarousel';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {ScrollPage} from 'App/components/ui/layout/ScrollPage';
import {Separator} from 'App/components/ui/layout/Separator';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {TextWithLink} from 'App/components/ui/text/TextWithLink';
import {darken} from 'App/helpers/colors/colors';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {getItemPhotoUrl} from 'App/helpers/item/photos';
import {toList} from 'App/helpers/server/coerce';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {selectClaim} from 'App/store/claim';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect} from 'react';
import {View} from 'react-native';

/** Statuses of closed claims. Nothing can be added to them. */
const CLOSED = [5, 6];

/** Comment of the user or an answer to the claim. Links can be pressed only in answers. */
const Note = ({note, author, isAnswer}: {note: ClaimNote; author: string; isAnswer?: boolean}) => {
  const styles = useStyles();
  return (
    <View style={styles.note}>
      <View style={styles.noteHeader}>
        <FText style={[styles.author, isAnswer && styles.answer]}>{author}</FText>
        <FText style={styles.small}>{note.date}</FText>
      </View>
      <TextWithLink
        text={note.text}
        isCustomText={!isAnswer}
        textStyle={styles.text}
        linkStyle={styles.link}
      />
    </View>
  );
};

/** Menu in the header, in which the user can add a comment or files to a claimed item. */
const useHeaderMenu = (
  {navigation, route}: ScreenProps<'ClaimItem'>,
  {isShown}: {isShown: boolean},
) => {
  const {claimId, claimItemId} = route.params;
  const dispatch = useAppDispatch();
  useEffect(() => {
    const openForm = (form: {isComment: boolean; subtitle: string}) =>
      getInstance()?.push('ClaimItemEdit', {claimId, claimItemId, ...form});
    const addComment = () => openForm({isComment: true, subtitle: 'Добавление комментария'});
    const addPhoto = () => openForm({isComment: false, subtitle: 'Добавление фото'});
    const showActions = () =>
      dispatch(
        stuffActions.showSwipeModal('Picker', {
          pickerData: {type: 'claimedItem', actions: {addComment, addPhoto}},
        }),
      );
    navigation.setParams({
      data: isShown ? [{Icon: More, label: 'Дополнить претензию', onPress: showActions}] : [],
    });
  }, [dispatch, navigation, claimId, claimItemId, isShown]);
};

const ItemSummary = ({item}: {item: ClaimedItem}) => {
  const styles = useStyles();
  const reason = item.claimInfo?.reasonTitle;
  return (
    <View style={styles.head}>
      <View style={styles.texts}>
        <FText style={styles.name} numberOfLines={2} testID="itemName">
          {item.name}
        </FText>
        <FText style={styles.text}>{`Арт.: ${item.sid ?? ''}`}</FText>
        {!!reason && <FText style={styles.text}>{`Причина недовольства: ${reason}`}</FText>}
        {getQuantities(item).map(line => (
          <FText key={line} style={styles.text}>
            {line}
          </FText>
        ))}
      </View>
      <ImageWithErrorHandler source={{uri: getItemPhotoUrl(item)}} style={styles.photo} />
    </View>
  );
};

/**
 * Item of a submitted claim, with the comments, files and answers. Until the claim is closed, the
 * user can add a comment or files.
 */
const ClaimedItemPage = (props: ScreenProps<'ClaimItem'>) => {
  const {claimId, claimItemId} = props.route.params;
  const styles = useStyles();
  const {items, failure, retry} = useClaimItems(claimId);
  const item = items?.find(({id}) => id === claimItemId);
  const status = useAppSelector(state => selectClaim(state, claimId)?.claim_status?.id);
  const isClosed = CLOSED.includes(status ?? 0);
  useHeaderMenu(props, {isShown: !!item && !isClosed});

  if (!item) {
    if (failure) {
      return <RetryButton onPress={retry} />;
    }
    return items ? <EmptyData type="nothingFound" /> : <Loader style={ApplicationStyles.flex} />;
  }
  const {comments, files, answers} = item;
  return (
    <ScrollPage
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      testID="claimItemScrollView"
    >
      <ItemSummary item={item} />
      <Separator />
      {toList(comments).map((note, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: new comments are added at the end
        <Note key={index} note={note} author="Ваш комментарий" />
      ))}
      {!!files?.length && (
        <View style={styles.note}>
          <FText style={styles.small}>Файлы</FText>
          <FilesCarousel
            files={files}
            photoSource="claim-item-photo"
            testID="claimItemPhotoScrollView"
          />
        </View>
      )}
      {toList(answers).map(
        (note, index) =>
          // biome-ignore lint/suspicious/noArrayIndexKey: new answers are added at the end
          !!note.text && <Note key={index} note={note} author="Ответ Тавимарт" isAnswer />,
      )}
    </ScrollPage>
  );
};

const ClaimItemScreen = (props: ScreenProps<'ClaimItem'>) => (
  <ProtectedForm>
    <ClaimedItemPage {...props} />
  </ProtectedForm>
);

export default ClaimItemScreen;

const useStyles = themed(theme => ({
  content: {rowGap: 16, paddingHorizontal: LAYOUT_INDENT, paddingVertical: 16},
  head: {flexDirection: 'row', alignItems: 'flex-start', columnGap: 16},
  texts: {flex: 1, rowGap: 4},
  photo: {width: 86, height: 86, borderRadius: 8},
  name: {...Fonts.type.bold16, color: theme.text},
  text: {...Fonts.type.base14, color: theme.text},
  note: {rowGap: 8},
  noteHeader: {flexDirection: 'row', justifyContent: 'space-between', columnGap: 16},
  author: {...Fonts.type.bold14, color: theme.text},
  answer: {color: theme.isDarkMode ? Colors.gold : darken(Colors.gold)},
  small: {...Fonts.type.base12, color: theme.textSecondary},
  link: {color: theme.accent},
}));
