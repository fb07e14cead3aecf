package com.brevano.phonecalls

import android.content.Context
import android.media.AudioManager
import android.os.Build
import android.telephony.PhoneStateListener
import android.telephony.TelephonyManager
import androidx.annotation.RequiresApi
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Tells the app when a phone call is under way and when it has ended. Android names no "dialing" state to apps: a call
 * that the user makes is off the hook from its first moment.
 *
 * Since Android 12 the telephone answers only apps that the user has allowed to ask. What the sound is used for tells
 * the same, and to everybody.
 */
class PhoneCallsModule : Module() {
  private var removeListener: (() -> Unit)? = null
  private var isOffhook = false

  override fun definition() = ModuleDefinition {
    Name("PhoneCalls")
    Events("change")
    OnStartObserving { if (removeListener == null) removeListener = listen() }
    OnStopObserving { stopListening() }
    OnDestroy { stopListening() }
  }

  /** Android throws when a listener is removed twice. A call that ends from now on goes unseen, so it is forgotten. */
  private fun stopListening() {
    removeListener?.invoke()
    removeListener = null
    isOffhook = false
  }

  private fun report(isOffhookNow: Boolean) {
    if (isOffhookNow == isOffhook) return
    isOffhook = isOffhookNow
    sendEvent("change", mapOf("state" to if (isOffhook) "Offhook" else "Disconnected"))
  }

  private fun listen(): () -> Unit {
    val context = appContext.reactContext ?: return {}
    return if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) listenToSound(context) else listenToTelephone(context)
  }

  // In both, another call that rings doesn't end the one under way.

  @RequiresApi(Build.VERSION_CODES.S)
  private fun listenToSound(context: Context): () -> Unit {
    val audio = context.getSystemService(AudioManager::class.java) ?: return {}
    val listener = AudioManager.OnModeChangedListener { mode ->
      if (mode != AudioManager.MODE_RINGTONE) report(mode == AudioManager.MODE_IN_CALL)
    }
    audio.addOnModeChangedListener(context.mainExecutor, listener)
    return { audio.removeOnModeChangedListener(listener) }
  }

  @Suppress("DEPRECATION")
  private fun listenToTelephone(context: Context): () -> Unit {
    val telephone = context.getSystemService(TelephonyManager::class.java) ?: return {}
    val listener = object : PhoneStateListener() {
      @Deprecated("Android 12 has other ways")
      override fun onCallStateChanged(state: Int, phoneNumber: String?) {
        if (state != TelephonyManager.CALL_STATE_RINGING) report(state == TelephonyManager.CALL_STATE_OFFHOOK)
      }
    }
    telephone.listen(listener, PhoneStateListener.LISTEN_CALL_STATE)
    return { telephone.listen(listener, PhoneStateListener.LISTEN_NONE) }
  }
}
