import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {ServerBlocks} from 'App/components/blocks/ServerBlocks';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import {getProviders} from 'App/helpers/user/providers';
import type {ScreenProps} from 'App/navigation/screen';
import {userActions} from 'App/store/user';
import {View} from 'react-native';
import {OverridesNotice} from './OverridesNotice';
import {useCloseOnSignIn} from './useCloseOnSignIn';

const FIELDS = ['Input', 'PasswordInput'];

const isSubmit = ({component, props}: BlockRecord) =>
  component === 'Button' && props?.id === 'login';

/** Returns the initial values of the fields. The server may have filled in some. */
const getInitial = (blocks: BlockRecord[]): {entity: string; password: string} => ({
  entity: '',
  password: '',
  ...Object.fromEntries(
    blocks
      .filter(({component}) => FIELDS.includes(String(component)))
      .map(({props}) => [toText(props?.name), toText(props?.value)]),
  ),
});

/** Whether the block is the heading above the social networks. */
const isSocialLoginHeading = (blocks: BlockRecord[], index: number) =>
  blocks[index]?.component === 'Text' && blocks[index + 1]?.component === 'SocialLogin';

/**
 * Renders the server's blocks, and connects the fields and the submit button among them to the
 * form.
 */
const LoginForm = ({blocks}: {blocks: BlockRecord[]}) => {
  const dispatch = useAppDispatch();
  const {getField, message, button} = useForm({
    initial: getInitial(blocks),
    required: ['entity', 'password'],
    send: (values, reply) => dispatch(userActions.loginRequest({...values, ...reply})),
  });
  const getHostProps = (record: BlockRecord) => {
    if (FIELDS.includes(String(record.component))) {
      return getField(toText(record.props?.name) as 'entity' | 'password');
    }
    return isSubmit(record) ? button : undefined;
  };
  const hasNoProviders = useAppSelector(
    ({stuff}) => !!stuff.socialNetworks && getProviders(stuff.socialNetworks).length === 0,
  );
  // Hide the heading for signing in with a social network if there is none to choose.
  const visibleBlocks = blocks.filter(
    (_block, index) => !(hasNoProviders && isSocialLoginHeading(blocks, index)),
  );
  const submitIndex = visibleBlocks.findIndex(isSubmit);
  // Show the message above the submit button, or above the last block if the server has sent no
  // button.
  const messageIndex = submitIndex === -1 ? visibleBlocks.length - 1 : submitIndex;
  return (
    <FormPage testID="screenLogin">
      <View>
        <ServerBlocks records={visibleBlocks.slice(0, messageIndex)} getHostProps={getHostProps} />
        <FormMessage message={message} reservesSpace />
        <ServerBlocks records={visibleBlocks.slice(messageIndex)} getHostProps={getHostProps} />
      </View>
    </FormPage>
  );
};

/**
 * Login form, composed by the server. Afterwards, the user continues with what required the login.
 */
const LoginScreen = ({navigation, route}: ScreenProps<'Login'>) => {
  const page = useBlockPage({name: 'Login'});
  useCloseOnSignIn(navigation, route.params);
  return (
    <>
      <OverridesNotice onReset={page.load} />
      {page.blocks?.length ? (
        <LoginForm blocks={page.blocks} />
      ) : (
        <BlockPage page={page} empty={<RetryButton onPress={page.load} />} />
      )}
    </>
  );
};

export default LoginScreen;
