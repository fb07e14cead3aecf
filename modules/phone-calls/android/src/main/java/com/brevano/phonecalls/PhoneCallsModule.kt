package com.brevano.phonecalls

import android.Manifest
import android.content.Context
import android.content.pm.PackageManager
import android.os.Build
import android.telephony.PhoneStateListener
import android.telephony.TelephonyCallback
import android.telephony.TelephonyManager
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Tells the app when a phone call is under way and when it has ended. Android names no "dialing" state to apps: a call
 * that the user makes is off the hook from its first moment.
 */
class PhoneCallsModule : Module() {
  private val context: Context
    get() = requireNotNull(appContext.reactContext)

  private val telephony: TelephonyManager?
    get() = context.getSystemService(Context.TELEPHONY_SERVICE) as? TelephonyManager

  private var callback: TelephonyCallback? = null
  private var listener: PhoneStateListener? = null
  private var wasOffhook = false

  override fun definition() = ModuleDefinition {
    Name("PhoneCalls")
    Events("change")
    OnStartObserving { start() }
    OnStopObserving { stop() }
    OnDestroy { stop() }
  }

  private fun report(state: Int) {
    when (state) {
      TelephonyManager.CALL_STATE_OFFHOOK -> {
        wasOffhook = true
        sendEvent("change", mapOf("state" to "Offhook"))
      }
      TelephonyManager.CALL_STATE_IDLE -> {
        if (wasOffhook) sendEvent("change", mapOf("state" to "Disconnected"))
        wasOffhook = false
      }
    }
  }

  private fun isAllowed() =
    context.checkSelfPermission(Manifest.permission.READ_PHONE_STATE) == PackageManager.PERMISSION_GRANTED

  private fun start() {
    val telephony = telephony ?: return
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) {
      if (!isAllowed()) return
      val next = object : TelephonyCallback(), TelephonyCallback.CallStateListener {
        override fun onCallStateChanged(state: Int) = report(state)
      }
      telephony.registerTelephonyCallback(context.mainExecutor, next)
      callback = next
    } else {
      @Suppress("DEPRECATION")
      val next = object : PhoneStateListener() {
        @Deprecated("Android 12 has TelephonyCallback")
        override fun onCallStateChanged(state: Int, phoneNumber: String?) = report(state)
      }
      @Suppress("DEPRECATION")
      telephony.listen(next, PhoneStateListener.LISTEN_CALL_STATE)
      listener = next
    }
  }

  private fun stop() {
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) callback?.let { telephony?.unregisterTelephonyCallback(it) }
    @Suppress("DEPRECATION")
    listener?.let { telephony?.listen(it, PhoneStateListener.LISTEN_NONE) }
    callback = null
    listener = null
  }
}
